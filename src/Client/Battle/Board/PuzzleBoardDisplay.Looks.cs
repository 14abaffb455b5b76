using System.Numerics;

namespace Ostrevan.Client;

// The light on the board, the hint, and the choice of gems for a spell.
public sealed partial class PuzzleBoardDisplay
{
    const float FilteredGemDepth = -0.6f, DimmedBy = 0.45f;

    const TargetGemType AllManaGems = TargetGemType.BlueGems | TargetGemType.GreenGems | TargetGemType.RedGems | TargetGemType.YellowGems
        | TargetGemType.PurpleGems | TargetGemType.UltimateGems;

    TaskHandle fade;
    float opacity = 1;

    public bool IsDisplayingHint { get; private set; }

    /// <summary>True while nothing fades.</summary>
    public bool IsBoardAnimating => !fade.IsRunning;
    public bool IsBoardAtFullOpacity => opacity >= 1;

    /// <summary>Lights the board while the player may move, and dims it while others do.</summary>
    /// <param name="repeat">How often it flashes on the way.</param>
    public void SetBoardActive(bool active, float duration, int repeat)
    {
        fade.Kill();
        fade = Engine.Tasks.Start(FadeAsync(opacity, active ? 1 : 0, duration, repeat), under: Object);
    }

    IEnumerator<Wait> FadeAsync(float start, float target, float duration, int repeat)
    {
        if (duration > 0 && MathF.Abs(start - target) > 0.000001f)
        {
            yield return Wait.Seconds(0.1f);
            for (var (from, to) = (start, target); ; (from, to) = (to, from))
            {
                for (var passed = 0f; passed < duration; passed += Engine.Clock.Delta)
                {
                    Light(from + (to - from) * Ease.CubicInOut.At(passed / duration));
                    yield return Wait.NextFrame;
                }
                Light(to);
                if (to == target && --repeat <= 0) break;
            }
        }
        Light(target);
    }

    void Light(float value)
    {
        opacity = value;
        GemBoardMesh.Color = GemBoardMesh.Color.WithAlpha((1 - value) * DimmedBy);
    }

    /// <summary>Shows a match that can be made: its gems glow, and the one to move leans towards its place.</summary>
    public void BeginHighlightMatch(MatchData match, Func<bool>? shouldSkip, float duration) =>
        Engine.Tasks.Start(HintAsync(match, shouldSkip, duration), under: Object);

    IEnumerator<Wait> HintAsync(MatchData match, Func<bool>? shouldSkip, float duration)
    {
        IsDisplayingHint = true;
        var origin = PuzzleGameUtility.GetGemId(match.OriginBoardLocation, BoardWidth);
        var glowing = new List<PuzzleGem>();
        foreach (var info in match.Gems ?? [])
        {
            if (info.Id == origin) continue;
            if (GetGem(info.Id) is { } gem) glowing.Add(gem);
            else Debug.LogWarning($"Gem id {info.Id} is null for Highlighting Gems!");
        }
        foreach (var gem in glowing) gem.SetHighlighted();

        var mover = GetGem(match.ToMatchGemLocation);
        var partner = GetGem(match.OriginBoardLocation);
        if (partner == null) mover = null;
        yield return Wait.While(() => mover.Exists() && partner.Exists() && (mover.IsMoving || partner.IsMoving));
        var rest = mover.Exists() ? GetBoardLocalPositionById(mover.Id) : default;
        var nudged = mover.Exists() && partner.Exists()
            ? rest + (partner.Transform.LocalPosition - mover.Transform.LocalPosition) / 4 - new Vector3(0, 0, 0.2f)
            : rest;
        var segment = duration / 4;
        var leg = 0;
        var lean = (Tween?)null;
        for (var passed = 0f; passed < duration && shouldSkip?.Invoke() != true; passed += Engine.Clock.Delta)
        {
            if (mover.Exists() && passed > segment * leg)
                lean = GemTweenLocalPosition(mover, leg++ % 2 == 0 ? nudged : rest, segment, 0, Ease.SineInOut);
            yield return Wait.NextFrame;
        }
        lean?.Stop();
        foreach (var gem in glowing)
            if (gem.Exists()) gem.SetDehighlighted();
        // Whoever drags the gem by now keeps it.
        if (mover is { IsMoving: false, IsDestroyed: false } && lean != null)
            yield return Wait.For(GemTweenLocalPosition(mover, rest, 0.1f, 0, Ease.CubicOut));
        IsDisplayingHint = false;
    }

    /// <summary>Covers the board but for the gems that may be picked.</summary>
    public void FilterGems(IReadOnlyList<int>? gemIds, TargetGemType targetType)
    {
        BoardFilterBlock.SetActive(true);
        foreach (var id in gemIds ?? []) SetGemFiltered(id, true);
        if (gemIds is { Count: > 0 }) return;
        var wantsOnlySkulls = targetType.HasFlag(TargetGemType.PowerGems) && (targetType & AllManaGems) == 0;
        GameNotificationMenu.ShowGameNotification(
            "[WARNING_HEADER]", wantsOnlySkulls ? "[WARNING_TARGET_NO_POWER_GEMS]" : "[WARNING_GEMS_TARGETING_BODY]", "",
            headerRarityColour: RarityType.Legendary);
    }

    public void SetGemFiltered(int id, bool lifted)
    {
        if (GetGem(id) is { } gem) SetGemFiltered(gem, lifted);
    }

    public void SetGemFiltered(PuzzleGem gem, bool lifted) =>
        gem.Transform.LocalPosition = gem.Transform.LocalPosition with { Z = lifted ? FilteredGemDepth : 0 };

    public void HideBoardFilter()
    {
        BoardFilterBlock.SetActive(false);
        foreach (var (x, y) in Cells())
            if (GetGem(x, y) is { } gem) SetGemFiltered(gem, false);
    }
}
