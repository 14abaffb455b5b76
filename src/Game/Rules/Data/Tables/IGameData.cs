namespace Ostrevan;

/// <summary>A design record that a table holds.</summary>
public interface IGameData
{
    int GetId();
}
