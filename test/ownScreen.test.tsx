import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import React from 'react';
import { closeScreen, replaceScreen } from '@/screens/yavel/ownScreen';
import type { ScreenProps } from '@/screens/yavel/screenProps';

type Own = ScreenProps<unknown>;
type Routes = Record<string, object | undefined>;
const replace = (own: Own): void => replaceScreen(own, 'next', {});

test.each<[string, string[], (own: Own) => void, string[]]>([
  ['closes', ['home', 'own'], closeScreen, ['home']],
  ['is replaced', ['home', 'own'], replace, ['home', 'next']],
  ['closes below another', ['home', 'own', 'front'], closeScreen, ['home', 'front']],
  ['was left before it closes', ['home', 'below', 'own', 'back'], closeScreen, ['home', 'below']],
  ['was left before it is replaced', ['home', 'below', 'own', 'back'], replace, ['home', 'below']],
])('a screen that %s leaves the others alone', async (_name, way, leave, rest) => {
  const navigation = createNavigationContainerRef<Routes>();
  const Stack = createNativeStackNavigator<Routes>();
  let own: Own | undefined;
  const Screen = (props: any): React.ReactNode => {
    if (props.route.name === 'own') own = props as Own;
    return null;
  };
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        {['home', 'below', 'own', 'front', 'next'].map((name) => (
          <Stack.Screen key={name} name={name} component={Screen} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  for (const step of way.slice(1)) await act(async () => (step === 'back' ? navigation.goBack() : navigation.navigate(step)));
  await act(async () => leave(own!));
  expect(navigation.getRootState()!.routes.map(({ name }) => name)).toEqual(rest);
});
