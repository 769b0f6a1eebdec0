namespace Tarlo.Service.Endpoints;

/// <summary>A request that is answered with a code instead of a record.</summary>
internal sealed class RefusedException(int code, string message) : Exception(message)
{
    public int code { get; } = code;
}
