namespace Tarlo.Host;

/// <summary>The interface's part in each frame.</summary>
public interface IFrameStage
{
    /// <summary>Takes in this frame's touches, keys and typed text, before anything else runs.</summary>
    void takeInput(InputState input);

    /// <summary>Moves transitions, then updates components, then lays out what changed.</summary>
    void step(float milliseconds);
}
