namespace Ostrevan.Client;

/// <summary>An effect from a pool, which goes back there when its particles and its animation are over.</summary>
public class EffectObject : PoolableObject
{
    TaskHandle ending;

    /// <summary>Off, somebody else has to take it away.</summary>
    public bool AutoReturnToPool { get; set; } = true;
    public List<ParticleSystem> Effects { get; init; } = [];
    public Animator? EffectAnimator { get; set; }

    public void Play()
    {
        foreach (var system in Effects) system.Play(withChildren: false);
        if (AutoReturnToPool && (Effects.Count > 0 || EffectAnimator.Exists())) ReturnWhenOver(EffectAnimator);
    }

    public void Stop(ParticleStop stopBehavior)
    {
        foreach (var system in Effects) system.Stop(withChildren: false, stopBehavior);
    }

    public void SetSpeed(float speed)
    {
        foreach (var system in Effects) system.SimulationSpeed = speed;
    }

    /// <summary>Lets the last particles run out first.</summary>
    public void StopAndThenReturnToPool()
    {
        Stop(ParticleStop.LetRunOut);
        if (Effects.Count == 0) Release();
        else if (!AutoReturnToPool) ReturnWhenOver(animator: null);
    }

    public void Release()
    {
        if (this.Exists()) ObjectPoolController.Destroy(Object);
        else Debug.LogWarning("Potentional memory leak here??");
    }

    /// <summary>Also when it goes back to its pool, where the next use must not be ended by this one.</summary>
    protected override void OnDestroyed()
    {
        ending.Kill();
        base.OnDestroyed();
    }

    void ReturnWhenOver(Animator? animator) => ending = Engine.Tasks.StartSingle(EndAsync(animator), ending, under: Object);

    IEnumerator<Wait> EndAsync(Animator? animator)
    {
        yield return Wait.For(MecUtility.WaitUntilDone(animator));
        yield return Wait.For(MecUtility.WaitUntilDone(Effects));
        Release();
    }
}
