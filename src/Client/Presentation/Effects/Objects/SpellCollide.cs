namespace Ostrevan.Client;

/// <summary>Turns a projectile into its hit when it touches something.</summary>
public sealed class SpellCollide : PoolableObject, IContactBegan
{
    public Template? SpellHit { get; init; }

    public void OnContactBegan(Contact contact)
    {
        if (SpellHit != null)
        {
            var hit = ObjectPoolController.Instantiate(SpellHit, contact.Point, Transform.Rotation);
            hit.Transform.SetParent(contact.Other.Transform);
        }
        ObjectPoolController.Destroy(Object);
    }
}
