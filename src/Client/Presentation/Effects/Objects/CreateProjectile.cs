namespace Ostrevan.Client;

/// <summary>Sends off a projectile, and the next one when that one is gone.</summary>
public sealed class CreateProjectile : VyrnBehaviour
{
    /// <summary>Carries a <see cref="Body"/>.</summary>
    public required Template Fireball { get; init; }
    /// <summary>Seconds between two looks whether one is due.</summary>
    public float Time { get; init; } = 1;
    public Body? Instance { get; private set; }

    protected override void OnStarted() => Engine.Tasks.Start(CreateAsync(), under: Object);

    IEnumerator<Wait> CreateAsync()
    {
        while (true)
        {
            yield return Wait.Seconds(Time);
            if (!Instance.Exists()) Instance = Fireball.Instantiate(Transform).GetComponent<Body>();
        }
    }
}
