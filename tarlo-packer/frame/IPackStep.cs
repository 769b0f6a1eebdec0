namespace Tarlo.Packer;

/// <summary>One kind of content. A step reads its sources, adds what is wrong with them, and answers the files to pack.</summary>
public interface IPackStep
{
    IEnumerable<PackOutput> plan(ContentTree content, List<Problem> problems);
}
