namespace Ostrevan;

/// <summary>Loads text files of the game's content by address.</summary>
public interface ITextAssets
{
    void BeginLoadTextAsset(string address, Action<string> onComplete);

    /// <summary>Lets go of a text that is not needed any more.</summary>
    void UnloadTextAsset(string address) { }
}
