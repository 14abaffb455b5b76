using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Where the table itself stands. Somebody keeps a clock there.</summary>
sealed record Attic() : Place("attic")
{
    public override SceneObject Build()
    {
        var root = base.Build();
        AtticClock.Place(root, new Vector3(-3.95f, 1.47f, 9), size: 0.72f);
        return root;
    }
}
