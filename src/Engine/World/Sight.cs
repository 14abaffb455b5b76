namespace Tabletop;

/// <summary>What the components of an object with a <see cref="Sight"/> hear when a camera begins to see it, and when none does any more.
/// </summary>
public interface ISeen
{
    void OnSeen();
    void OnUnseen();
}

