namespace Tarlo.Packer;

/// <summary>A mistake in the content, or with <paramref name="isWarning"/> something that is only worth knowing.</summary>
public sealed record Problem(string file, int line, string message, bool isWarning = false)
{
    /// <summary>The form that build tools turn into a link to the place.</summary>
    public override string ToString() => $"{file}({line},1): {(isWarning ? "warning" : "error")} CONTENT: {message}";
}
