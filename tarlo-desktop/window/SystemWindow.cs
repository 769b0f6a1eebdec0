using System.ComponentModel;
using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using StbImageSharp;
using Tarlo.Host;
using Rect = Tarlo.Host.Rect;
using Vector2 = Tarlo.Host.Vector2;

namespace Tarlo.Desktop;

/// <summary>What the game asks of its window. The graphics library has no clipboard and no word for "minimised": the window library beneath it has.</summary>
internal sealed class SystemWindow(Microsoft.Xna.Framework.GameWindow window) : IWindow
{
    private const string sdl = "SDL2";
    private const uint minimised = 0x40, errorBox = 0x10;
    private const uint buttonDown = 0x401, buttonUp = 0x402;

    private static SystemWindow? listener;

    /// <summary>Down or up, and where in the window; called whenever the system tells it.</summary>
    public Action<bool, int, int>? leftButton
    {
        set
        {
            _leftButton = value;
            if (listener == null)
                unsafe
                {
                    SDL_AddEventWatch(&hear, 0);
                }
            listener = this;
        }
    }

    private Action<bool, int, int>? _leftButton;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe int hear(nint data, ButtonEvent* e)
    {
        if (e->type is buttonDown or buttonUp && e->button == 1)
            listener?._leftButton?.Invoke(e->type == buttonDown, e->x, e->y);
        return 1;
    }

    /// <summary>As the window library lays it out.</summary>
    private readonly record struct ButtonEvent(uint type, uint time, uint window, uint mouse, byte button, byte state, byte clicks, byte padding, int x, int y);

    static SystemWindow() => NativeLibrary.SetDllImportResolver(Assembly.GetExecutingAssembly(), load);

    /// <summary>Tells the player, who may have no terminal, why the game can't begin. Answers the exit code.</summary>
    public static int refuse(string reason)
    {
        Console.Error.WriteLine(reason);
        showBox(reason, 0);
        return 2;
    }

    /// <param name="owner">The box stays in front of this window. Behind it nobody could close the box, and the game waits for that.</param>
    private static void showBox(string message, nint owner) => SDL_ShowSimpleMessageBox(errorBox, "灵匣物语", message, owner);

    /// <summary>The system ends the game: nobody is there to read, and it mustn't wait.</summary>
    public bool isEndedBySystem { private get; set; }

    public void tell(string message)
    {
        if (!isEndedBySystem)
            showBox(message, window.Handle);
    }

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

    /// <summary>Where the mouse is in the window, also while a button is down: the graphics library keeps the place of the press then.</summary>
    public static (int x, int y) pointer
    {
        get
        {
            SDL_GetMouseState(out int x, out int y);
            return (x, y);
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

    /// <summary>The first language that the player's system speaks, such as "zh-CN".</summary>
    public static string language
    {
        get
        {
            nint list = SDL_GetPreferredLocales();
            if (list == 0)
                return "zh-CN";
            // Pairs of language and country; the country may be missing.
            string? language = Marshal.PtrToStringUTF8(Marshal.ReadIntPtr(list)), country = Marshal.PtrToStringUTF8(Marshal.ReadIntPtr(list, nint.Size));
            SDL_free(list);
            return language == null ? "zh-CN" : country == null ? language : language + "-" + country;
        }
    }

    public void openUrl(Uri address)
    {
        try
        {
            Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Win32Exception e)
        {
            Machine.current.console.error("no program here opens web addresses: " + e.Message);
            tell("找不到能打开网页的程序。" + (setClipboard(address.AbsoluteUri) ? "网址已复制：\n" : "请在浏览器中打开：\n") + address.AbsoluteUri);
        }
    }

    /// <summary>The picture that the system shows for the window.</summary>
    public unsafe void setIcon(byte[] png)
    {
        ImageResult picture = ImageResult.FromMemory(png, ColorComponents.RedGreenBlueAlpha);
        fixed (byte* pixels = picture.Data)
        {
            nint surface = SDL_CreateRGBSurfaceFrom((nint)pixels, picture.Width, picture.Height, 32, picture.Width * 4, 0xFF, 0xFF00, 0xFF0000, 0xFF000000);
            if (surface == 0)
                return;
            SDL_SetWindowIcon(window.Handle, surface);
            SDL_FreeSurface(surface);
        }
    }

    /// <summary>Where pictures become textures, as soon as there is a graphics card.</summary>
    public TextureStore? textures { private get; set; }

    public void prepare(Texture picture) => TextureStore.prepare(picture);

    public void show(Texture picture) => textures?.upload(picture);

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

    private static nint load(string name, Assembly assembly, DllImportSearchPath? path)
    {
        if (name != sdl)
            return 0;
        foreach (string file in (ReadOnlySpan<string>)["SDL2.dll", "libSDL2-2.0.so.0", "libSDL2-2.0.0.dylib", "libSDL2.dylib"])
            if (NativeLibrary.TryLoad(file, assembly, path, out nint library))
                return library;
        return 0;
    }

    private struct SdlRect
    {
        public int x, y, w, h;
    }

    [DllImport(sdl)] private static extern nint SDL_GetCurrentVideoDriver();
    [DllImport(sdl)] private static extern int SDL_ShowSimpleMessageBox(uint flags, [MarshalAs(UnmanagedType.LPUTF8Str)] string title, [MarshalAs(UnmanagedType.LPUTF8Str)] string message, nint window);
    [DllImport(sdl)] private static extern uint SDL_GetMouseState(out int x, out int y);
    [DllImport(sdl)] private static extern uint SDL_GetWindowFlags(nint window);
    [DllImport(sdl)] private static extern nint SDL_GetClipboardText();
    [DllImport(sdl)] private static extern int SDL_SetClipboardText([MarshalAs(UnmanagedType.LPUTF8Str)] string text);
    [DllImport(sdl)] private static unsafe extern void SDL_AddEventWatch(delegate* unmanaged[Cdecl]<nint, ButtonEvent*, int> filter, nint data);
    [DllImport(sdl)] private static extern void SDL_free(nint memory);
    [DllImport(sdl)] private static extern nint SDL_GetPreferredLocales();
    [DllImport(sdl)] private static extern nint SDL_CreateRGBSurfaceFrom(nint pixels, int width, int height, int depth, int pitch, uint red, uint green, uint blue, uint alpha);
    [DllImport(sdl)] private static extern void SDL_SetWindowIcon(nint window, nint icon);
    [DllImport(sdl)] private static extern void SDL_FreeSurface(nint surface);
    [DllImport(sdl)] private static extern void SDL_StartTextInput();
    [DllImport(sdl)] private static extern void SDL_StopTextInput();
    [DllImport(sdl)] private static extern void SDL_SetTextInputRect(ref SdlRect rect);
}
