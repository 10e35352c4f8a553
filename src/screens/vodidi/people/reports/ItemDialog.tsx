import React from 'react';
import type { FormValues } from '@/components/form/formField';
import { isTypedInto } from '@/components/form/entries';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { catchSecondTap } from '@/core/overlay/OverlayHost';
import { unit } from '@/core/unit';
import { type Item, itemOf, type Section } from './sections';

interface Props {
  section: Section;
  /** The item that is changed. */
  item?: Item;
  /** Takes the item over. Throws why that isn't possible. */
  onItem: (item: Item) => void;
  close: () => void;
}

/** Enters the items of a report one after the other, or changes one. */
export class ItemDialog extends React.Component<Props> {
  private form: KtDialogPageList | null = null;
  private hasAdded = false;

  private confirm = (goesOn: boolean): void => {
    // If the last item was added already, this button only closes the dialog.
    if (!goesOn && this.hasAdded && this.form?.holdsLine(false) === 'no') this.props.close();
    else this.add(goesOn);
  };

  private add = (goesOn: boolean): void =>
    this.form?.onSubmit((values: FormValues) => {
      const { section, onItem, close } = this.props;
      try {
        onItem(itemOf(section, values));
      } catch (fault) {
        unit.Toast.show(fault);
        return;
      }
      if (!goesOn) {
        close();
        return;
      }
      this.hasAdded = true;
      // Chosen values stay, since they are likely to hold for the next item, too.
      this.form?.replace(Object.fromEntries(section.rows.filter((row) => !isTypedInto(row)).map(({ name }) => [name, values[name]])));
      unit.Toast.show('已添加');
      catchSecondTap(Date.now());
    });

  override render(): React.ReactNode {
    const { section, item, close } = this.props;
    const confirm = { title: '确定', onPress: () => this.confirm(false) };
    const goOn = { title: '继续添加', type: 'white', onPress: () => this.confirm(true) } as const;
    return (
      <KtDialog
        title={`${section.title}-${item ? '修改' : '新增'}`}
        BottomComponent={<KtDetailButton list={item ? [confirm] : [goOn, confirm]} />}
        holds={false}
        close={close}
      >
        <KtDialogPageList<FormValues> ref={(form) => void (this.form = form)} list={[...section.rows]} itemValue={item} />
      </KtDialog>
    );
  }
}
