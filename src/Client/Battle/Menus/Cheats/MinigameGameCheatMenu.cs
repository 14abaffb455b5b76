namespace Ostrevan.Client;

/// <summary>The developers' panel of a game of gems without a battle.</summary>
public sealed class MinigameGameCheatMenu : GameCheatMenu<MinigameGameCheatMenu.CheatMode>
{
    public enum CheatMode { Normal = 0, ChangeGem = 1, ChangeBigGemLevel = 2, AddExtraMove = 3, DestroyGem = 4, Count = 5 }

    public required Action<bool> EnableAutoPlay { get; init; }

    /// <summary>Nobody plays such games by itself yet, so chance decides what is said.</summary>
    protected override bool ToggleAI()
    {
        var isOn = Random.Shared.NextSingle() > 0.5f;
        EnableAutoPlay(isOn);
        Debug.LogWarning("TODO - AI requires implementing into Minigames!");
        return isOn;
    }
}
