using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A bar with marks along it, which light up as the fill reaches them.</summary>
public sealed class PippedProgressBar : ProgressBar
{
    const float PipSize = 22;

    static readonly Template litPip = CreatePip("pip"), pip = CreatePip("pip_off");

    readonly List<SceneObject> pips = [], backgroundPips = [];

    public int InitialPipCount { get; set; } = 2;
    public Template? PipPrefab { get; set; }
    public Transform? PipParentTransform { get; set; }
    public Template? BackgroundPipPrefab { get; set; }
    public Transform? BackgroundPipParentTransform { get; set; }

    /// <summary>−1 until a number was set.</summary>
    public int ActivePips { get; private set; } = -1;
    /// <summary>The share of the bar between two marks.</summary>
    public float PipSpacing { get; private set; }
    /// <summary>Half a mark's width, as a share of the bar.</summary>
    public float Rounding { get; private set; }

    public static PippedProgressBar Create(string fill, int pips, float width = 0, float height = 16)
    {
        var bar = Dress(
            new PippedProgressBar { InitialPipCount = pips, PipPrefab = litPip, BackgroundPipPrefab = pip }, fill, width, height);
        var marks = new RectTransform().Stretch(PipSize / 2, 0, PipSize / 2, 0);
        bar.Base = marks;
        bar.PipParentTransform = marks;
        bar.BackgroundPipParentTransform = marks;
        bar.Object.Add(new SceneObject("Pips", marks));
        return bar;
    }

    public void SetPipCount(int count)
    {
        if (count == ActivePips) return;
        ActivePips = count;
        PipSpacing = count > 1 ? 1f / (count - 1) : 1;
        for (var i = 0; i < count; i++)
        {
            if (BackgroundPipPrefab != null && BackgroundPipParentTransform != null)
                Place(backgroundPips, i, BackgroundPipPrefab, BackgroundPipParentTransform).SetActive(true);
            if (PipPrefab != null) Place(pips, i, PipPrefab, PipParentTransform);
        }
        pips.Skip(count).Concat(backgroundPips.Skip(count)).SetActive(false);
        OnValueUpdate(DisplayValue, MaxValue);
    }

    public override void Set(float value, bool updating = false)
    {
        OnValueUpdate(value, MaxValue);
        base.Set(value, updating);
    }

    /// <param name="updatePipVisibility">Whether the marks light up on the way.</param>
    public void BeginSet(float target, bool updatePipVisibility, float duration, Action<float, float>? onValueUpdate = null,
        Ease easing = Ease.CubicInOut) =>
        BeginSet(target, duration, updatePipVisibility ? onValueUpdate + OnValueUpdate : onValueUpdate, easing);

    public void OnValueUpdate(float value, float maximum)
    {
        if (maximum == 0) return;
        for (var i = 0; i < Math.Min(pips.Count, ActivePips); i++)
        {
            var isReached = PlaceOf(i) <= value / maximum + Rounding;
            if (pips[i].ActiveSelf != isReached) pips[i].SetActive(isReached);
        }
    }

    protected override void OnCreated()
    {
        MeasurePips();
        if (ActivePips < 0) SetPipCount(InitialPipCount);
    }

    protected override void OnRectangleChanged() => MeasurePips();

    /// <summary>A single mark is the goal.</summary>
    float PlaceOf(int index) => ActivePips == 1 ? 1 : PipSpacing * index;

    void MeasurePips()
    {
        Rounding = Base is { Width: > 0 } bar && PipPrefab?.Prototype.Transform is RectTransform mark ? mark.Width / 2 / bar.Width : 0;
        OnValueUpdate(DisplayValue, MaxValue);
    }

    SceneObject Place(List<SceneObject> marks, int index, Template template, Transform? parent)
    {
        if (index == marks.Count)
        {
            marks.Add(template.Instantiate(parent));
            marks[index].SetActive(false);
        }
        var place = (RectTransform)marks[index].Transform;
        place.AnchorMin = place.AnchorMax = new Vector2(PlaceOf(index), 0.5f);
        place.AnchoredPosition = Vector2.Zero;
        return marks[index];
    }

    static Template CreatePip(string part) => new(part, () =>
    {
        var mark = Kit.Box("Pip", PipSize, PipSize);
        mark.Add(Kit.Ornament(part));
        return mark;
    });
}
