using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A page that shows one thing after the other.</summary>
public sealed class HowToTransitionPage : VyrnBehaviour
{
    TaskHandle activeTransition;

    public required CanvasGroupController PageCanvasGroup { get; init; }
    public required MenuTransition[] PageDisplayTransitions { get; init; }

    public int CurrentTransitionIndex { get; private set; } = -1;
    public bool TransitionsComplete => CurrentTransitionIndex >= PageDisplayTransitions.Length - 1;
    public bool IsTransitioning => activeTransition.IsRunning;

    /// <summary>A picture above a title and its text.</summary>
    public static HowToTransitionPage Create(string howToInfoBase, SceneObject picture)
    {
        var pageGroup = new CanvasGroup { Alpha = 0 };
        var contentGroup = new CanvasGroup { Alpha = 0 };
        var page = new CanvasGroupController { CanvasGroup = pageGroup };
        var content = new CanvasGroupController { CanvasGroup = contentGroup };
        var appearance = new FadeMenuTransition { MenuCanvasController = content };
        var texts = Kit.Column(
            16, picture, Kit.Heading(HowToPanel.HeaderOf(howToInfoBase)).Object,
            Kit.Text(HowToPanel.TextOf(howToInfoBase), alignment: Anchor.UpperCenter).Object);
        foreach (var part in (Component[])[contentGroup, content, appearance]) texts.Add(part);
        var result = new HowToTransitionPage { PageCanvasGroup = page, PageDisplayTransitions = [appearance] };
        _ = new SceneObject("Page", new RectTransform().Stretch()) { result, pageGroup, page, texts.Within(Vector2.Zero, Vector2.One) };
        return result;
    }

    public void ResetAllTransitions()
    {
        foreach (var transition in PageDisplayTransitions) transition.InstantReset();
    }

    /// <returns>Whether something was still on its way.</returns>
    public bool TrySkipActiveTransition()
    {
        if (!IsTransitioning) return false;
        activeTransition.Kill();
        PageDisplayTransitions[CurrentTransitionIndex].InstantSkip();
        return true;
    }

    public void PlayNext()
    {
        TrySkipActiveTransition();
        if (!TransitionsComplete) activeTransition = PageDisplayTransitions[++CurrentTransitionIndex].BeginTransition();
    }

    /// <summary>What comes next is there at once.</summary>
    public void ShowNext()
    {
        TrySkipActiveTransition();
        if (!TransitionsComplete) PageDisplayTransitions[++CurrentTransitionIndex].InstantSkip();
    }

    public void SkipAllTransitions()
    {
        TrySkipActiveTransition();
        while (!TransitionsComplete) ShowNext();
    }
}
