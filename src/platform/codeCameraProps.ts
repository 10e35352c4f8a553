/** What the camera has read: the text, and its kind of code. */
export interface Reading {
  data: string;
  type: string;
}

export interface CodeCameraProps {
  /** Called as long as a code is seen. */
  onRead: (reading: Reading) => void;
}

export const codeTypes = ['qr', 'code128', 'code39', 'code93', 'ean13', 'ean8', 'itf14', 'upc_a', 'datamatrix', 'pdf417'] as const;
