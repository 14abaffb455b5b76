namespace Ostrevan;

public partial class PuzzleGame
{
    GameTexts? texts;

    /// <summary>Loads the scripts of this game. A text that arrives after the end of the game is dropped.</summary>
    internal ITextAssets Texts => texts ??= new GameTexts(this);

    sealed class GameTexts(PuzzleGame game) : ITextAssets
    {
        ITextAssets Source => game.Instance.AssetManager;

        public void BeginLoadTextAsset(string address, Action<string> onComplete) =>
            Source.BeginLoadTextAsset(
                address, text =>
                {
                    if (!game.isDisposed) onComplete(text);
                });

        public void UnloadTextAsset(string address) => Source.UnloadTextAsset(address);
    }
}
