namespace Tarlo.Packer.Checks;

/// <summary>Looks closer at the content than packing has time for. Only the command "check" runs it.</summary>
public interface IContentCheck
{
    /// <summary>Adds what is wrong, and writes down what is worth reading anyway.</summary>
    void run(ContentTree content, List<Problem> problems, TextWriter log);
}
