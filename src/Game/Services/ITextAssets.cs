namespace Ostrevan;

/// <summary>Loads text files of the game's content by address.</summary>
public interface ITextAssets
{
    void BeginLoadTextAsset(string address, Action<string> onComplete);
}
