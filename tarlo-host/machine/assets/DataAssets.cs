namespace Tarlo.Host;

/// <summary>Plain bytes.</summary>
public class DataAsset(string name, byte[] bytes) : Asset(name)
{
    public byte[] bytes { get; private set; } = bytes;

    protected override void onRelease() => bytes = [];
}

public sealed class FontAsset(string name, byte[] bytes) : DataAsset(name, bytes);

public sealed class XmlAsset(string name, byte[] bytes) : DataAsset(name, bytes)
{
    public string text => System.Text.Encoding.UTF8.GetString(bytes);
}

/// <summary>A scene object to make copies of, such as an effect.</summary>
public sealed class TemplateAsset(string name, SceneObject template) : Asset(name)
{
    public SceneObject template { get; } = template;
}
