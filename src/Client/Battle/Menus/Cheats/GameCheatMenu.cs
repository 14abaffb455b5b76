namespace Ostrevan.Client;

/// <summary>What developers can do in a running game of gems. Its group in the cheats menu says what a tap does from then on. Nobody else
/// has it, and the server makes cheats for developers only.</summary>
/// <param name="make">Sends what the player does.</param>
public abstract class GameCheatMenu(string group, PuzzleGame game, Action<PuzzleInstanceAction> make) : VyrnBehaviour
{
    static readonly string[] gems =
        [.. Enumerable.Range(0, (int)GemColor.BaseGemTypeCount).Select(static type => LocalizationCodesUtility.GetGemName(type))];

    public enum CheatMode
    {
        Normal = 0, ChangeGem = 1, FillMana = 2, ChangeBigGemLevel = 3, AddExtraMove = 4, DestroyGem = 5, GainLife = 6, LoseLife = 7,
        ApplyStatusEffect = 8, RemoveStatusEffect = 9,
    }

    public CheatMode Mode { get; set; }
    public int CurrentGemType { get; set; }

    /// <summary>Takes large steps, as with the shift key.</summary>
    public bool ForceMultiplier { get; set; }

    protected bool IsLargeStep => ForceMultiplier || Engine.Keys.IsShiftDown;

    /// <summary>Those that mean something in this game.</summary>
    protected abstract IEnumerable<CheatMode> Modes { get; }

    /// <summary>Of the screen. They are put away for pictures.</summary>
    protected abstract Dictionary<string, SceneObject[]> Parts { get; }

    /// <summary>Asked for when the game is on the screen, with all its scripts.</summary>
    protected virtual IEnumerable<CheatData> FindCheats() =>
    [
        new CheatDataList("A tap does", null, [.. Modes.Select(static mode => $"{mode}")], 0,
            (mode, _) => Mode = Enum.Parse<CheatMode>(mode), "Shift makes the steps large, Control makes them smallest."),
        new CheatDataList("Gem to make", null, gems, 0, (gem, _) => CurrentGemType = Array.IndexOf(gems, gem)),
        new CheatDataList("Show or hide", ToggleGroupActive, [.. Parts.Keys], 0),
    ];

    void ToggleGroupActive(string group)
    {
        foreach (var part in Parts[group]) part.SetActive(!part.ActiveSelf);
    }

    protected override void OnStarted()
    {
        foreach (var cheat in FindCheats()) CheatsMenu.AddCheat(group, cheat);
    }

    protected override void OnDestroyed()
    {
        CheatsMenu.RemoveCheatGroup(group);
        base.OnDestroyed();
    }

    /// <returns>False when the tap is an ordinary one.</returns>
    public bool OnGemSelected(int gemId)
    {
        if (FindCheat(game.PuzzleBoard.GetGem(gemId)!) is not { } cheat) return false;
        make(cheat);
        return true;
    }

    PuzzleInstanceAction? FindCheat(PuzzleGemData gem) => Mode switch
    {
        CheatMode.ChangeGem => new PuzzleBoardCheatTransformGems(
            [gem.Id], CurrentGemType, keepExistingGemLevels: true, bigGemLevels: 0, game.PuzzleBoard),
        CheatMode.ChangeBigGemLevel => new PuzzleBoardCheatChangeBigGemLevel([gem.Id], [gem.GemLevel], [FindLevel(gem)], game.PuzzleBoard),
        CheatMode.AddExtraMove => new PuzzleBoardCheatAddExtraMoves(game.ActiveCharacterId, extraMoves: 1, game.PuzzleBoard),
        CheatMode.DestroyGem => new PuzzleBoardCheatDestroyGems(
            [gem.Id], GameVariables.Inst.BaseSingleDestroyedGemMultiplier, explodingGemIds: null, game.PuzzleBoard),
        _ => null,
    };

    int FindLevel(PuzzleGemData gem) =>
        Math.Clamp(gem.GemLevel + (IsLargeStep ? -1 : 1), 0, GameVariables.Inst.BigGemLevelMultipliers.Length - 1);
}
