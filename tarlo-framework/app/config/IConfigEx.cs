namespace TarloEngine;

/// <summary>Builds derived data once all tables are there. Found by its type in the data module.</summary>
public interface IConfigEx
{
    void onInit();
}
