namespace Ostrevan.Adventure;

public class NodeStepReward : NodeStep
{
    public string[]? RecipeIds;
}
