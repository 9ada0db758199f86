/** The browser's own wish list; `preferCurrentTab` and its kin are newer than the type declarations. */
const OPCIONES: DisplayMediaStreamOptions & { preferCurrentTab: boolean; selfBrowserSurface: string } = {
  video: { width: { ideal: 3840 }, height: { ideal: 2160 } },
  audio: false,
  preferCurrentTab: true,
  selfBrowserSurface: 'include',
};

export const puedeCapturar = () => typeof navigator.mediaDevices?.getDisplayMedia === 'function';

export const nombreDeCaptura = (ahora = new Date()) =>
  `talvex-captura-${ahora.toISOString().replace(/[:.]/g, '-')}.png`;

/** One frame of what the user chooses to share, as PNG. */
export async function tomarCaptura(): Promise<Blob> {
  const flujo = await navigator.mediaDevices.getDisplayMedia(OPCIONES);
  try {
    const video = document.createElement('video');
    video.muted = true;
    video.srcObject = flujo;
    await video.play();
    if (video.readyState < HTMLMediaElement.HAVE_CURRENT_DATA) {
      await new Promise((listo) => video.addEventListener('loadeddata', listo, { once: true }));
    }
    const lienzo = document.createElement('canvas');
    lienzo.width = video.videoWidth || 3840;
    lienzo.height = video.videoHeight || 2160;
    lienzo.getContext('2d')!.drawImage(video, 0, 0, lienzo.width, lienzo.height);
    return await new Promise((listo, falla) =>
      lienzo.toBlob((imagen) => (imagen ? listo(imagen) : falla(new Error('The browser made no image')))),
    );
  } finally {
    for (const pista of flujo.getTracks()) pista.stop();
  }
}
