namespace Ostrevan.Client;

/// <summary>The developers' group for a game of gems without a battle.</summary>
public sealed class MinigameGameCheatMenu(MinigameGameController minigame)
    : GameCheatMenu("Minigame", minigame.Game, minigame.DoNetworkedAction)
{
    protected override IEnumerable<CheatMode> Modes =>
        [CheatMode.Normal, CheatMode.ChangeGem, CheatMode.ChangeBigGemLevel, CheatMode.AddExtraMove, CheatMode.DestroyGem];

    protected override Dictionary<string, SceneObject[]> Parts { get; } = new()
    {
        ["Board"] = [minigame.GetPuzzleBoardImageObject()], ["Task"] = [minigame.UI.Card],
        ["Buttons"] = [minigame.UI.Buttons, minigame.UI.EndTurnButton.Object],
    };
}
