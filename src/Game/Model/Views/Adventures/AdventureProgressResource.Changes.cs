namespace Ostrevan;

// Recipes that create a run, move it on, reset or copy it.
public partial class AdventureProgressResource
{
    public static ChangeObjectAdd Create(AdventureData adventureData, int difficulty, bool active) =>
        CreateWithType(adventureData, difficulty, active, "AdventureProgress", null);

    public static ChangeObjectAdd CreateWithType(
        AdventureData adventureData, int difficulty, bool active, string type, string[]? permanentModifiers) =>
        throw new NotImplementedException();

    /// <summary>A new record like the given one, at another difficulty.</summary>
    public static ChangeObjectAdd CreateFrom(AdventureProgressResource progress, int difficulty) =>
        throw new NotImplementedException();

    public static ChangeNavigate SetActiveDifficulty(AdventureProgressResource progress, bool active) =>
        SetActiveDifficulty(progress, active ? 1 : 0);

    public static ChangeNavigate SetActiveDifficulty(AdventureProgressResource progress, int activeIndex) =>
        throw new NotImplementedException();

    /// <summary>Moves the run past this step, and past the invisible steps that follow it.</summary>
    public ChangeNavigate UpdateCompletedStep(
        Member member, AdventureData adventureData, IAdventureContainerData adventureContainerData, int nodeId,
        int stepIndex) => throw new NotImplementedException();

    /// <param name="startingNode">A negative one means the adventure's own start.</param>
    public virtual ChangeNavigate ResetProgress(AdventureData adventureData, int startingNode, bool retainEnergy) =>
        throw new NotImplementedException();

    public virtual ChangeNavigate CopyTo(AdventureProgressResource other, int difficulty) =>
        throw new NotImplementedException();
}
