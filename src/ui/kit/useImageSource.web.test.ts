import { renderHook, waitFor } from '@testing-library/react-native';
import { useImageSource } from './useImageSource.web';

const mockFetch = jest.spyOn(globalThis, 'fetch');
const qrCode = { uri: 'https://example.test/qrCode.png', headers: { token: 'secret' } };

it('fetches an image that needs headers', async () => {
  jest.spyOn(URL, 'createObjectURL').mockReturnValue('blob:qrCode');
  mockFetch.mockResolvedValue(new Response('picture'));
  const { result } = renderHook(() => useImageSource(qrCode, jest.fn()));
  expect(result.current).toBeUndefined();
  await waitFor(() => expect(result.current).toEqual({ uri: 'blob:qrCode' }));
  expect(mockFetch).toHaveBeenCalledWith(qrCode.uri, expect.objectContaining({ headers: qrCode.headers }));
});

it('reports an image that the backend refuses', async () => {
  mockFetch.mockResolvedValue(new Response(null, { status: 401 }));
  const onError = jest.fn();
  renderHook(() => useImageSource(qrCode, onError));
  await waitFor(() => expect(onError).toHaveBeenCalledTimes(1));
});
