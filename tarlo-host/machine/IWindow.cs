namespace Tarlo.Host;

/// <summary>What only a real window can do. Without one, the answers of <see cref="NoWindow"/> serve.</summary>
public interface IWindow
{
    /// <summary>Size of the game's area in pixels.</summary>
    Vector2 size { get; }

    string clipboard { get; }

    /// <summary>False when the system refuses the text.</summary>
    bool setClipboard(string text);

    /// <summary>Shows an address in the player's browser.</summary>
    void openUrl(Uri address);

    /// <summary>Tells the player something when the game's own screens are gone, and waits until it was read.</summary>
    void tell(string message);

    /// <summary>Where the system's input method shows its choices; null while no text is being typed.</summary>
    void setTextInput(Rect? area);

    /// <summary>A picture was read, on any thread: the part of showing it that takes long can be done now.</summary>
    void prepare(Texture picture);

    /// <summary>The rest, between two frames.</summary>
    void show(Texture picture);
}

/// <summary>A machine without a window: it remembers what it was asked.</summary>
public sealed class NoWindow : IWindow
{
    public Vector2 size { get; set; } = new(750, 1334);
    public string clipboard { get; private set; } = "";
    public bool refusesClipboard { get; set; }
    public List<string> openedUrls { get; } = [];

    /// <summary>What happens while the player reads.</summary>
    public Action<string>? onTold { get; set; }

    public void tell(string message) => onTold?.Invoke(message);

    public bool setClipboard(string text)
    {
        if (refusesClipboard)
            return false;
        clipboard = text;
        return true;
    }

    public void openUrl(Uri address) => openedUrls.Add(address.AbsoluteUri);

    public void setTextInput(Rect? area) { }

    public void prepare(Texture picture) { }

    public void show(Texture picture) { }
}
