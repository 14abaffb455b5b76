namespace Ostrevan.Client;

/// <summary>One of the rules of an adventure. What holds is explained.</summary>
public sealed class AdventureRuleRow : VyrnBehaviour
{
    const float IconSize = 56;

    readonly Label answer = Kit.Text("", bold: true);
    readonly SceneObject? explanation;

    /// <param name="name">Of the rule in the texts; none for one that needs no explanation.</param>
    public AdventureRuleRow(string icon, string name = "")
    {
        var lines = Kit.Column(2, answer);
        if (name != "") lines.Add(explanation = Kit.Note($"[ADVENTURE_RULE_{name}_DESC]").Object);
        _ = new SceneObject("Rule", new RectTransform())
        {
            this, Kit.Ornament("field"),
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(20, 12), Spacing = 18, ChildAlignment = Anchor.MiddleLeft },
            Kit.Icon(icon, IconSize), lines.Growing(),
        };
    }

    public void Tell(string text, bool holds = true)
    {
        answer.Text = text;
        explanation?.SetActive(holds);
    }
}
