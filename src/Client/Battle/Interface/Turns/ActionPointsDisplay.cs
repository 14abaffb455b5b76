using System.Numerics;

namespace Ostrevan.Client;

/// <summary>How many moves one side has left, as a number and as pips that change one by one. Points that are expected breathe.</summary>
public sealed class ActionPointsDisplay : VyrnBehaviour
{
    const float DelayBetweenPips = 0.05f, CounterWidth = 70;

    TaskHandle updateHandle;

    public Template<ActionPointsPip> PipPrefab { get; init; } = ActionPointsPip.Template;
    public required RectTransform PipParent { get; init; }
    public required Label ActionPointsLabel { get; init; }
    public required Label SubtitleLabel { get; init; }
    public bool PipStartsTop { get; init; } = true;

    public int MaxActionPoints { get; private set; }
    public int CurrentActionPoints { get; private set; }
    /// <summary>What the pips change to.</summary>
    public int TargetActionPoints { get; private set; }
    /// <summary>How many points above the target are expected.</summary>
    public int PreviewOffset { get; private set; }
    /// <summary>Up to which point they are expected.</summary>
    public int PreviewTarget { get; private set; }
    /// <summary>What each turn brings.</summary>
    public int BaseActionPoints { get; private set; } = -1;
    public ActionPointsPip[] Pips { get; private set; } = [];

    /// <param name="title">Whose points they are.</param>
    public static ActionPointsDisplay Create(Label title)
    {
        var display = new ActionPointsDisplay
        {
            PipParent = new RectTransform(), ActionPointsLabel = Counter(FontSizes.Title, title.Color),
            SubtitleLabel = Counter(FontSizes.Note, title.Color),
        };
        _ = new SceneObject("ActionPoints", new RectTransform())
        {
            display, new HorizontalGroup { FillsAcross = false, Spacing = 16, ChildAlignment = Anchor.MiddleLeft },
            Kit.Column(-8, display.ActionPointsLabel, display.SubtitleLabel).Sized(CounterWidth),
            Kit.Column(2, title,
                new SceneObject("Pips", display.PipParent) { new HorizontalGroup { ChildAlignment = Anchor.MiddleLeft } }).Growing(),
        };
        return display;
    }

    static Label Counter(float size, Color color)
    {
        var label = Kit.Text("", size, color, bold: true, Anchor.MiddleCenter);
        label.Wraps = false;
        return label;
    }

    public void Initialise(int max, int current, int baseActionPoints)
    {
        MaxActionPoints = max;
        CurrentActionPoints = current;
        TargetActionPoints = current;
        BaseActionPoints = baseActionPoints;
        foreach (var surplus in Pips.Skip(max)) surplus.Object.Destroy();
        Pips = [.. Pips.Take(max), .. Enumerable.Range(0, Math.Max(max - Pips.Length, 0)).Select(_ => PipPrefab.Instantiate(PipParent))];
        for (var i = 0; i < max; i++)
        {
            Pips[i].SetAttachedToTop(i % 2 == 0 == PipStartsTop);
            Pips[i].SetActiveState(i < current, instantTransition: true);
        }
        UpdateLabel(updateSubtitle: true);
    }

    /// <param name="incrementPreviews">Whether as many points are still expected when some have come.</param>
    public void BeginSet(int targetValue, bool incrementPreviews)
    {
        var before = TargetActionPoints;
        TargetActionPoints = Math.Clamp(targetValue, 0, MaxActionPoints);
        if (!incrementPreviews && TargetActionPoints > before) PreviewOffset = Math.Max(0, PreviewOffset - (TargetActionPoints - before));
        updateHandle = Engine.Tasks.StartSingle(StepAsync(), updateHandle, SingleRule.Keep, under: Object);
    }

    public void Increment(int amount) => BeginSet(TargetActionPoints + amount, incrementPreviews: true);
    public void Decrement(int amount) => BeginSet(TargetActionPoints - amount, incrementPreviews: true);
    public void UpdateBaseActionPoints(int baseActionPoints) => BaseActionPoints = baseActionPoints;

    public void SetPreviewOffset(int previewOffset)
    {
        PreviewOffset = Math.Min(previewOffset, MaxActionPoints - TargetActionPoints);
        UpdatePreviewPips();
    }

    public void SetBasePreviewOffset() => SetPreviewOffset(BaseActionPoints);

    public void SetPreviewTarget(int previewTarget)
    {
        PreviewTarget = Math.Min(previewTarget, MaxActionPoints);
        UpdatePreviewPips();
    }

    public void SetBasePreviewTarget() => SetPreviewTarget(BaseActionPoints);

    public void UpdatePreviewPips()
    {
        for (var i = TargetActionPoints; i < Pips.Length; i++)
        {
            var isExpected = i < TargetActionPoints + PreviewOffset || i < PreviewTarget;
            if (isExpected != Pips[i].IsPreviewState) Pips[i].SetPreviewState(isExpected);
        }
    }

    public void UpdateLabel(bool updateSubtitle)
    {
        ActionPointsLabel.Text = $"{CurrentActionPoints}";
        if (updateSubtitle)
            SubtitleLabel.SetLocalizedText(CurrentActionPoints == MaxActionPoints ? "[MAX_HEADER]" : "[ACTION_POINTS_ABBREVIATED]");
    }

    /// <summary>Reads the target at every step, as it may change on the way.</summary>
    IEnumerator<Wait> StepAsync()
    {
        while (CurrentActionPoints != TargetActionPoints)
        {
            var before = CurrentActionPoints;
            var rises = CurrentActionPoints < TargetActionPoints;
            CurrentActionPoints += rises ? 1 : -1;
            Pips[Math.Min(before, CurrentActionPoints)].SetActiveState(rises, instantTransition: false);
            UpdateLabel(CurrentActionPoints == MaxActionPoints || before == MaxActionPoints);
            yield return Wait.Seconds(DelayBetweenPips);
            // A pip that has just gone takes its new size first.
            if (PreviewOffset > 0) UpdatePreviewPips();
        }
    }
}
