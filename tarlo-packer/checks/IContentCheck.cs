namespace Tarlo.Packer.Checks;

/// <summary>Looks closer at the content than packing has time for. Only the command "check" runs it.</summary>
public interface IContentCheck
{
    /// <summary>Adds what is wrong.</summary>
    void run(ContentTree content, List<Problem> problems);
}
