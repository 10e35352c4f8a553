import qrcode from 'qrcode-generator';
import React from 'react';
import Svg, { Path } from 'react-native-svg';

// Without this, Chinese text is not encoded as UTF-8.
Object.assign(qrcode, { stringToBytes: (text: string) => Array.from(new TextEncoder().encode(text)) });

export const QrCodeView = ({ text, size }: { text: string; size: number }): React.ReactNode => {
  const code = qrcode(0, 'M');
  code.addData(text);
  code.make();
  const count = code.getModuleCount();
  let squares = '';
  for (let row = 0; row < count; row++) {
    for (let column = 0; column < count; column++) {
      if (code.isDark(row, column)) squares += `M${column} ${row}h1v1h-1z`;
    }
  }
  return (
    <Svg width={size} height={size} viewBox={`-2 -2 ${count + 4} ${count + 4}`}>
      <Path d={squares} fill="#000" />
    </Svg>
  );
};
