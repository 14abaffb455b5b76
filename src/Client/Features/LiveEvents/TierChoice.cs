namespace Ostrevan.Client;

/// <summary>Steps through the tiers of a live event. Players may look at those of others, too.</summary>
static class TierChoice
{
    const float StepSize = 60;

    public static CycleValueInt Create(Action<int> onChosen)
    {
        var cycle = new CycleValueInt { CanWrapValue = false, Text = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter) };
        cycle.ButtonDecrease = Kit.IconButton("SA_MenuIcons[back]", cycle.DecrementValue, StepSize);
        cycle.ButtonIncrease = Kit.IconButton("SA_MenuIcons[next]", cycle.IncrementValue, StepSize);
        cycle.OnValueChanged += onChosen;
        Kit.Row(16, cycle.ButtonDecrease, cycle.Text.Object.Growing(), cycle.ButtonIncrease).Tall(StepSize).Add(cycle);
        return cycle;
    }

    public static void Show(CycleValueInt choice, int tier)
    {
        choice.Init(tier, GameVariables.Inst.LiveEvent.NumTiers, 0);
        choice.Text!.SetLocalizedText("[TIER_N]", (tier + 1).ToNumeral());
    }
}
