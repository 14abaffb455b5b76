namespace Ostrevan.Client;

/// <summary>A button that shows a price. Its frame is hidden while there is none.</summary>
public sealed class TWButtonCost : TWButton
{
    public SceneObject? Inset { get; set; }
    public Label? Cost { get; set; }

    /// <summary>A button with its price below its name; green unless it has another look.</summary>
    public static TWButtonCost Create(Action onClick, string look = "button_go")
    {
        var name = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
        var cost = Kit.Note("", Palette.Cream);
        var button = new VyrnButton { Clicked = onClick };
        cost.Alignment = Anchor.MiddleCenter;
        var body = Kit.Pressable("Priced", button, look, name, cost).Sized(340, 92);
        body.Add(new VerticalGroup { Padding = new Padding(16, 8), ChildAlignment = Anchor.MiddleCenter });
        return body.AddComponent(new TWButtonCost { Button = button, Label = name, Cost = cost, Inset = cost });
    }

    /// <summary>True when the member can pay.</summary>
    public bool SetCostText(
        Member member, ResourceChange? cost, out bool canAfford, bool showAmounts = true, bool useCantAffordColor = true)
    {
        var text = cost == null
            ? "" : RewardUtility.GetDisplayResourceCosts(cost, member: showAmounts ? member : null, useCantAffordColor: useCantAffordColor);
        return canAfford = !SetCostText(text) || member.EvaluateChange(cost!, member.GetDate());
    }

    public bool SetCostText(
        Member member, ResourceChange[]? costs, out bool canAfford, bool showAmounts = true, bool useCantAffordColor = true)
    {
        var text = costs == null ? ""
            : RewardUtility.GetDisplayResourceCosts(costs, member: showAmounts ? member : null, useCantAffordColor: useCantAffordColor);
        return canAfford = !SetCostText(text) || member.EvaluateChanges(costs, member.GetDate());
    }

    /// <summary>False without a text.</summary>
    public bool SetCostText(string? text)
    {
        var hasPrice = !string.IsNullOrEmpty(text);
        if (hasPrice && Cost.Exists()) Cost.Text = text!;
        if (Inset.Exists()) Inset.SetActive(hasPrice);
        return hasPrice;
    }
}
