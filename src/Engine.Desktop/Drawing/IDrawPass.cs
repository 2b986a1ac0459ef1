namespace Vorax.Engine.Desktop;

/// <summary>A part of the picture that somebody else draws: particles, texts, the two-dimensional layer.</summary>
public interface IDrawPass
{
    DrawStage Stage { get; }

    /// <summary>
    /// Called once a frame with the right target bound and <see cref="GlState.ForPass"/> set. It may change any state.
    /// </summary>
    void Draw(Frame frame);
}
