namespace Ostrevan.Client;

/// <summary>Takes a piece of the paper along when a lesson lifts out of the dark what is written on it.</summary>
public sealed class LiftedPaper : VyrnBehaviour, MenuUtility.IParentListener
{
    const float Margin = -12;

    public required SceneObject Paper { get; init; }

    public static void PutUnder(SceneObject words)
    {
        var paper = Kit.Stretched(Kit.Ornament("parchment"), Margin).Object;
        paper.Add(new LayoutElement { IgnoresLayout = true });
        paper.SetActive(false);
        words.Add(paper);
        paper.Transform.SiblingIndex = 0;
        words.Add(new LiftedPaper { Paper = paper });
    }

    /// <summary>Coming home, it hears of both.</summary>
    public void OnParentMessage(string message)
    {
        if (message == "ParentHasChanged") Paper.SetActive(true);
        else if (message == "ObjectParentRestored") Paper.SetActive(false);
    }
}
