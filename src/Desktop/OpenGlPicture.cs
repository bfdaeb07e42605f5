using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Kiv.Desktop;

/// <summary>Draws on the graphics card, straight into the window.</summary>
sealed unsafe class OpenGlPicture : IPicture
{
    const uint Rgba8 = 0x8058, RendererName = 0x1F01;
    const int StencilBits = 8;

    readonly SDL_Window* _window;
    readonly SDL_GLContextState* _openGl;
    readonly GRContext _context;
    GRBackendRenderTarget? _target;
    SKSurface? _surface;

    OpenGlPicture(SDL_Window* window, SDL_GLContextState* openGl, GRContext context)
    {
        _window = window;
        _openGl = openGl;
        _context = context;
    }

    /// <summary>Linux shows a card as a device. Where there is none, opening a window for OpenGL would only take time.</summary>
    public static bool HasCard => !OperatingSystem.IsLinux() || Array.Exists(["/dev/dri", "/dev/nvidiactl", "/dev/dxg"], Path.Exists);

    /// <summary>Before the window is made: it must fit the context.</summary>
    public static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
    }

    /// <summary>
    /// Null where the system offers no context that will do, or only plays one on the processor: drawing in memory is faster then.
    /// </summary>
    public static OpenGlPicture? TryMake(SDL_Window* window)
    {
        var openGl = SDL_GL_CreateContext(window);
        if (openGl is null)
            return null;
        if (IsPlayed())
        {
            SDL_GL_DestroyContext(openGl);
            return null;
        }
        SDL_GL_SetSwapInterval(1);
        // Asked for EGL's functions under X11, the look-up answers with addresses that crash.
        using var functions = GRGlInterface.CreateOpenGl(name =>
            name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        if (functions is not null && GRContext.CreateGl(functions) is { } context)
            return new(window, openGl, context);
        SDL_GL_DestroyContext(openGl);
        return null;
    }

    static bool IsPlayed()
    {
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        var name = getString is null ? "" : Marshal.PtrToStringUTF8(getString(RendererName)) ?? "";
        return Array.Exists(["llvmpipe", "softpipe", "SwiftShader", "GDI Generic"],
            player => name.Contains(player, StringComparison.OrdinalIgnoreCase));
    }

    public void Show(int width, int height, Action<SKCanvas> draw)
    {
        if (_surface is null || _target!.Width != width || _target.Height != height)
            Resize(width, height);
        draw(_surface!.Canvas);
        _context.Flush();
        SDL_GL_SwapWindow(_window);
    }

    void Resize(int width, int height)
    {
        _surface?.Dispose();
        _target?.Dispose();
        _target = new(width, height, 0, StencilBits, new GRGlFramebufferInfo(0, Rgba8));
        _surface = SKSurface.Create(_context, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException("The graphics card gives no surface to draw on");
    }

    public void Dispose()
    {
        _surface?.Dispose();
        _target?.Dispose();
        _context.Dispose();
        SDL_GL_DestroyContext(_openGl);
    }
}
