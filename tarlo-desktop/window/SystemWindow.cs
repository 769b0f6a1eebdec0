using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Tarlo.Host;
using Rect = Tarlo.Host.Rect;
using Vector2 = Tarlo.Host.Vector2;

namespace Tarlo.Desktop;

/// <summary>What the game asks of its window. The graphics library has no clipboard and no word for "minimised": the window library beneath it has.</summary>
sealed class SystemWindow(Microsoft.Xna.Framework.GameWindow window) : IWindow
{
    const string sdl = "SDL2";
    const uint minimised = 0x40;

    static SystemWindow() => NativeLibrary.SetDllImportResolver(Assembly.GetExecutingAssembly(), load);

    /// <summary>False where the window library would go on without anything to be seen.</summary>
    public static bool hasDisplay => Marshal.PtrToStringUTF8(SDL_GetCurrentVideoDriver()) is not ("dummy" or "offscreen" or null);

    /// <summary>Where the stage lies in the window: as large as fits, in its own shape.</summary>
    public Rectangle area
    {
        get
        {
            Rectangle bounds = window.ClientBounds;
            float scale = Math.Min(bounds.Width / Toolkit.Stage.width, bounds.Height / Toolkit.Stage.height);
            int width = Math.Max(1, (int)(Toolkit.Stage.width * scale)), height = Math.Max(1, (int)(Toolkit.Stage.height * scale));
            return new Rectangle((bounds.Width - width) / 2, (bounds.Height - height) / 2, width, height);
        }
    }

    public Vector2 size => new(area.Width, area.Height);

    public bool isMinimised => (SDL_GetWindowFlags(window.Handle) & minimised) != 0;

    public string clipboard
    {
        get
        {
            nint text = SDL_GetClipboardText();
            string result = Marshal.PtrToStringUTF8(text) ?? "";
            SDL_free(text);
            return result;
        }
    }

    public bool setClipboard(string text) => SDL_SetClipboardText(text) == 0;

    public void openUrl(Uri address) => Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });

    public void setTextInput(Rect? area)
    {
        if (area is not { } place)
        {
            SDL_StopTextInput();
            return;
        }
        Rectangle stage = this.area;
        var rect = new SdlRect
        {
            x = stage.X + (int)place.x, y = stage.Y + stage.Height - (int)place.yMax,
            w = (int)place.width, h = (int)place.height,
        };
        SDL_SetTextInputRect(ref rect);
        SDL_StartTextInput();
    }

    static nint load(string name, Assembly assembly, DllImportSearchPath? path)
    {
        if (name != sdl)
            return 0;
        foreach (string file in (ReadOnlySpan<string>)["SDL2.dll", "libSDL2-2.0.so.0", "libSDL2.dylib"])
            if (NativeLibrary.TryLoad(file, assembly, path, out nint library))
                return library;
        return 0;
    }

    struct SdlRect
    {
        public int x, y, w, h;
    }

    [DllImport(sdl)] static extern nint SDL_GetCurrentVideoDriver();
    [DllImport(sdl)] static extern uint SDL_GetWindowFlags(nint window);
    [DllImport(sdl)] static extern nint SDL_GetClipboardText();
    [DllImport(sdl)] static extern int SDL_SetClipboardText([MarshalAs(UnmanagedType.LPUTF8Str)] string text);
    [DllImport(sdl)] static extern void SDL_free(nint memory);
    [DllImport(sdl)] static extern void SDL_StartTextInput();
    [DllImport(sdl)] static extern void SDL_StopTextInput();
    [DllImport(sdl)] static extern void SDL_SetTextInputRect(ref SdlRect rect);
}
