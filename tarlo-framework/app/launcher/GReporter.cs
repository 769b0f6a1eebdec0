using Tarlo.Host;

namespace TarloEngine;

/// <summary>Marks the in-game log viewer on the root object.</summary>
public class GReporter : SceneComponent;
