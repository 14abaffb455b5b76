namespace Ostrevan;

/// <summary>Changes in the order in which they are applied, and their time in seconds.</summary>
[BlobPack]
public class ChangeSet
{
    [BlobPack] public long Date;
    [BlobPack] public List<ResourceChange> Changes = [];

    public ChangeSet(long date) => Date = date;

    public static ChangeSet Of(long date, params ResourceChange[] changes) => new(date) { Changes = [.. changes] };

    public static ChangeSet BlobPackCreate(int typeHash) => new(0);

    public void AddChange(ResourceChange change) => Changes.Add(change);

    public void AddChanges(List<ResourceChange> changes) => Changes.AddRange(changes);

    /// <summary>Adds clones of what the recipe does; its requirements stay out.</summary>
    public void AddRecipeChanges(ResourceRecipe recipe) => Changes.AddRange(recipe.CloneResourceChanges());
}
