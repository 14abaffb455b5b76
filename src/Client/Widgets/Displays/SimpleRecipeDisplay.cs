namespace Ostrevan.Client;

/// <summary>What can be made, what it takes and what comes of it.</summary>
public class SimpleRecipeDisplay : VyrnBehaviour
{
    public Toggle? ItemToggle { get; init; }
    /// <summary>Is called with the name of the recipe.</summary>
    public Action<string>? OnItemSelected { get; set; }
    public required Label NameLabel { get; init; }
    public required Label CostLabel { get; init; }
    public required ResourceList RewardList { get; init; }
    public string RecipeName { get; private set; } = "";

    public virtual void SetData(ResourceRecipe recipe)
    {
        RecipeName = recipe.Name;
        var costs = recipe.Changes.GetResourceCostChanges(canNavigate: true).OfType<ChangeIntRemove>().ToArray();
        if (costs.Length == 0) throw new ArgumentException("Must handle non-ChangeIntRemove costs!");
        NameLabel.SetLocalizedText($"[{recipe.Name.ToUpperInvariant()}]");
        CostLabel.Text = string.Join("   ", costs.Select(cost => $"{RewardUtility.GetTextIconCode(cost.Hash)} {-cost.Value}"));
        RewardList.SetResources(recipe.Changes.Except(costs));
    }

    public virtual void ToggleOn(bool on)
    {
        if (on) OnItemSelected?.Invoke(RecipeName);
    }
}
