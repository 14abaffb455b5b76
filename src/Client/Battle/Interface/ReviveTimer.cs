using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Counts down until a fallen hero gets up again, where others fight on meanwhile.</summary>
public sealed class ReviveTimer : VyrnBehaviour
{
    const string Tag = "ReviveDialog";

    readonly Label text = Kit.Heading("");

    public string Text => text.Text;

    public SceneObject Build()
    {
        var dialog = new SceneObject("ReviveTimer",
            new RectTransform { SizeDelta = new Vector2(560, 110) }) { Kit.Ornament("panel"), Kit.Stretched(text, 20).Object };
        dialog.Add(this);
        dialog.SetActive(false);
        return dialog.Placed(new Vector2(0.5f));
    }

    /// <summary>No faster for players who watch their battles at double speed, as the revival itself.</summary>
    public void BeginShow(float duration)
    {
        Object.SetActive(true);
        Engine.Tasks.Start(CountDownAsync(duration), under: Object, tag: Tag);
    }

    public void Hide()
    {
        Engine.Tasks.KillTagged(Tag);
        Object.SetActive(false);
    }

    IEnumerator<Wait> CountDownAsync(float left)
    {
        for (; left > 0; left -= Engine.Clock.RealDelta)
        {
            text.Text = "[REVIVE_IN_N]".Localize((int)MathF.Round(left));
            yield return Wait.NextFrame;
        }
        Object.SetActive(false);
    }
}
