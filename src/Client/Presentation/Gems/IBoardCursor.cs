using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Goes from gem to gem, and frames the one that it is on.</summary>
public interface IBoardCursor
{
    /// <summary>Begins there when the board is gone to.</summary>
    void Choose(Point gem);
}
