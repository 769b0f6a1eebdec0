using System.Diagnostics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Tarlo.Host;
using Tarlo.Toolkit;
using Color = Microsoft.Xna.Framework.Color;

namespace Tarlo.Desktop;

/// <summary>The native window: moves the machine once for each picture and draws what the stage shows.</summary>
internal sealed class DesktopWindow : Game
{
    private static readonly Color bars = new(0x16, 0x0A, 0x38);

    private readonly GraphicsDeviceManager _graphics;
    private readonly Func<DesktopWindow, Machine> _start;
    private readonly Stopwatch _sinceFrame = Stopwatch.StartNew();
    private readonly List<PosixSignalRegistration> _signals = [];
    private readonly SystemWindow _system;
    private Machine? _machine;
    private WindowInput? _input;
    private Renderer? _renderer;

    /// <summary>After each frame; the window is open and the machine has run.</summary>
    public Action? afterFrame;

    /// <param name="start">Makes the machine and starts the game on it, as soon as there is a window.</param>
    public DesktopWindow(Func<DesktopWindow, Machine> start)
    {
        _start = start;
        _graphics = new GraphicsDeviceManager(this) { PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8, SynchronizeWithVerticalRetrace = true };
        _system = new SystemWindow(Window);
        // A slow frame is followed by one longer step, not by several short ones; in the background all goes on.
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        IsMouseVisible = true;
        Window.AllowUserResizing = true;
        Window.Title = "灵匣物语";
    }

    public IWindow system => _system;

    protected override void LoadContent()
    {
        int height = GraphicsAdapter.DefaultAdapter.CurrentDisplayMode.Height * 9 / 10;
        height = Math.Min(height, (int)Stage.height);
        _graphics.PreferredBackBufferHeight = height;
        _graphics.PreferredBackBufferWidth = (int)(height * Stage.width / Stage.height);
        _graphics.ApplyChanges();
        // The first picture after a change of size still has the old one, and would be shown cut and shifted.
        GraphicsDevice.Clear(Color.Black);
        GraphicsDevice.Present();

        _renderer = new Renderer(GraphicsDevice);
        _system.textures = _renderer.textures;
        _machine = _start(this);
        setIcon(_machine.folders.package + "/automatic_fgui_texture/Start/Start_window-icon.png");
        _input = new WindowInput(Window, _machine.input, _system);
        Exiting += (_, _) => _machine.end();
        foreach (PosixSignal signal in (ReadOnlySpan<PosixSignal>)[PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP])
            _signals.Add(PosixSignalRegistration.Create(signal, context =>
            {
                // The frame under way ends first, then the game takes the same road as after the close button.
                context.Cancel = true;
                _system.isEndedBySystem = true;
                _machine.quit();
            }));
    }

    private void setIcon(string file)
    {
        if (WholeFile.read(file, out byte[] picture, out _) != FileState.Done)
            return;
        try
        {
            _system.setIcon(picture);
        }
        catch (Exception e)
        {
            // The check of the shipped files, which comes next, tells the player what to do.
            _machine!.console.error($"{file}: {e.Message}");
        }
    }

    protected override void Update(GameTime time)
    {
        _machine!.setPaused(_system.isMinimised);
        _machine.setFocused(IsActive);
        _input!.read(IsActive);
        (_machine.sound as SoundDevice)?.step();
        _machine.frame();
        if (_machine.ended)
        {
            Exit();
            return;
        }
        afterFrame?.Invoke();
        waitForNextFrame();
    }

    /// <summary>Where the screen doesn't set the pace, we do.</summary>
    private void waitForNextFrame()
    {
        double length = 1000.0 / Math.Max(1, _machine!.targetFrameRate);
        double rest = length - _sinceFrame.Elapsed.TotalMilliseconds - 1;
        if (rest > 1)
            Thread.Sleep((int)rest);
        _sinceFrame.Restart();
    }

    /// <summary>Shows frames as fast as they are made, to measure them.</summary>
    internal void race()
    {
        _machine!.targetFrameRate = int.MaxValue;
        _graphics.SynchronizeWithVerticalRetrace = false;
        _graphics.ApplyChanges();
    }

    /// <summary>What draws this window.</summary>
    internal Renderer renderer => _renderer!;

    /// <summary>Nobody sees a minimised window: the game goes on in it, and the graphics card rests.</summary>
    protected override bool BeginDraw()
    {
        if (!_system.isMinimised)
            return base.BeginDraw();
        // Pictures are asked for when they are to be drawn: what has come meanwhile shall stand there when the window is back.
        Stage.draw();
        return false;
    }

    protected override void Draw(GameTime time)
    {
        if (_machine!.ended)
            return;
        GraphicsDevice.Clear(ClearOptions.Target | ClearOptions.Stencil | ClearOptions.DepthBuffer, bars, 1, 0);
        _renderer!.draw(Stage.draw(), _system.area);
    }

    /// <summary>Draws the stage into a picture file, in its design size.</summary>
    public void shoot(string file) =>
        shoot(file, [(new Rectangle(0, 0, (int)Stage.width, (int)Stage.height), null)], (int)Stage.width, (int)Stage.height, bars);

    /// <summary>Draws the stage several times into one picture, each time into its own area and after its own preparation.</summary>
    public void shoot(string file, IEnumerable<(Rectangle area, Action? prepare)> views, int width, int height, Color ground)
    {
        using var target = new RenderTarget2D(GraphicsDevice, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8, 0, RenderTargetUsage.PreserveContents);
        GraphicsDevice.SetRenderTarget(target);
        GraphicsDevice.Clear(ClearOptions.Target | ClearOptions.Stencil | ClearOptions.DepthBuffer, ground, 1, 0);
        foreach (var (area, prepare) in views)
        {
            prepare?.Invoke();
            _renderer!.draw(Stage.draw(), area);
        }
        GraphicsDevice.SetRenderTarget(null);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using FileStream stream = File.Create(file);
        target.SaveAsPng(stream, width, height);
    }

    protected override void Dispose(bool disposing)
    {
        _renderer?.Dispose();
        _signals.ForEach(signal => signal.Dispose());
        base.Dispose(disposing);
    }
}
