/** A code that the camera has read: its text and its type. */
export interface Reading {
  data: string;
  type: string;
}

export interface CodeCameraProps {
  /** Called again and again while the camera sees a code. */
  onRead: (reading: Reading) => void;
}

export const codeTypes = ['qr', 'code128', 'code39', 'code93', 'ean13', 'ean8', 'itf14', 'upc_a', 'datamatrix', 'pdf417'] as const;
