namespace Ostrevan;

/// <summary>A portrait that the player owns, once at most.</summary>
public sealed class PortraitResource : WrappedResource
{
    public int PortraitId => GetInt("PortraitId");

    public static PortraitResource StaticCreate() => new();

    public override void OnAdd(WrappedResource? parentResource)
    {
        var portraits = Member!.Portraits;
        if (portraits.Exists(portrait => portrait.PortraitId == PortraitId))
            throw new InvalidOperationException("portrait already owned");
        portraits.Add(this);
    }

    public override void OnRemove(WrappedResource? parentResource) => Member!.Portraits.Remove(this);
}
