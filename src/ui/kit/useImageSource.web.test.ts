import { renderHook, waitFor } from '@testing-library/react-native';
import { useImageSource } from './useImageSource.web';

const fetchPicture = jest.spyOn(globalThis, 'fetch');
const code = { uri: 'https://example.test/code.png', headers: { token: 'secret' } };

it('fetches a picture that needs headers', async () => {
  jest.spyOn(URL, 'createObjectURL').mockReturnValue('blob:code');
  fetchPicture.mockResolvedValue(new Response('picture'));
  const { result } = renderHook(() => useImageSource(code, jest.fn()));
  expect(result.current).toBeUndefined();
  await waitFor(() => expect(result.current).toEqual({ uri: 'blob:code' }));
  expect(fetchPicture).toHaveBeenCalledWith(code.uri, expect.objectContaining({ headers: code.headers }));
});

it('reports one that is refused', async () => {
  fetchPicture.mockResolvedValue(new Response(null, { status: 401 }));
  const onError = jest.fn();
  renderHook(() => useImageSource(code, onError));
  await waitFor(() => expect(onError).toHaveBeenCalledTimes(1));
});
