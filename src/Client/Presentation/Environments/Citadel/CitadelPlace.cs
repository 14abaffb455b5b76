using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The citadel from above, as its menu shows it. In pictures it looks as it does from its gate.</summary>
sealed record CitadelPlace() : Place("citadel")
{
    public override SceneObject Build()
    {
        var town = new CitadelTown();
        var root = new SceneObject("Citadel")
        {
            new PlaceLight { Place = this }, town, BuildLamp(),
            Engine.Current.Figures.Find("Scenery/table")!.Build().BelongsToSet(),
            new SceneObject(ClientConstants.VirtualCamera_DefaultMenu) { town.Overview, new ReferenceHandle() },
            new SceneObject(ClientConstants.LocatorUi_HeroPreview) { new ReferenceHandle() },
            Dust.Build(new Vector3(0, 6, 0), reach: 7, rate: 5),
        };
        LightMenusOnly(root);
        return root;
    }
}
