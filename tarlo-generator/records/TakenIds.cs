namespace Tarlo.Generator;

internal enum RecordKind
{
    Data,
    Request,
    Response,
}

/// <summary>Which classes have which data ids. A request and a response may share one; nothing else may.</summary>
internal sealed class TakenIds
{
    private readonly Dictionary<(int id, RecordKind kind), string> _names = [];

    /// <summary>Takes the id, or answers whose it is.</summary>
    public string? take(int id, RecordKind kind, string name)
    {
        foreach (RecordKind other in new[] { RecordKind.Data, RecordKind.Request, RecordKind.Response })
            if ((other == kind || other == RecordKind.Data || kind == RecordKind.Data) && _names.TryGetValue((id, other), out string? owner))
                return owner;
        _names.Add((id, kind), name);
        return null;
    }
}
