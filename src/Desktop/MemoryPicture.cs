using Kiv.Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Kiv.Desktop;

/// <summary>Draws in memory and hands the finished picture to the window: works everywhere.</summary>
sealed unsafe class MemoryPicture : IPicture
{
    readonly SDL_Renderer* _renderer;
    SDL_Texture* _texture;
    SKBitmap _bitmap = new();

    public MemoryPicture(SDL_Window* window)
    {
        // One picture a frame is all there is to copy: a card would need longer to get ready than it ever saves.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        _renderer = SDL_CreateRenderer(window, SDL_SOFTWARE_RENDERER);
        if (_renderer is null)
            throw new UnfitMachineException($"The window cannot show pictures: {SDL_GetError()}");
    }

    public void Show(int width, int height, Action<SKCanvas> draw)
    {
        if (_bitmap.Width != width || _bitmap.Height != height)
            Resize(width, height);
        using (var canvas = new SKCanvas(_bitmap))
            draw(canvas);
        SDL_UpdateTexture(_texture, null, _bitmap.GetPixels(), _bitmap.RowBytes);
        SDL_RenderTexture(_renderer, _texture, null, null);
        SDL_RenderPresent(_renderer);
    }

    void Resize(int width, int height)
    {
        _bitmap.Dispose();
        _bitmap = new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        if (_texture is not null)
            SDL_DestroyTexture(_texture);
        _texture = SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_RGBA32, SDL_TextureAccess.SDL_TEXTUREACCESS_STREAMING, width, height);
    }

    public void Dispose()
    {
        if (_texture is not null)
            SDL_DestroyTexture(_texture);
        SDL_DestroyRenderer(_renderer);
        _bitmap.Dispose();
    }
}
