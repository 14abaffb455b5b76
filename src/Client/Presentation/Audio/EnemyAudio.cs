namespace Ostrevan.Client;

public sealed class EnemyAudio : CharacterAudio
{
    static readonly string[] enemiesWithIdleAudio = ["UnderworldBoss", "ScourgeOfLight", "CosmicEel"];
    static readonly string[] enemiesWithHeroAudio = ["Darkhunter_PoisonedSea", "Resh_PoisonedSea",
        "Mutiny_PoisonedSea", "Farmer_PoisonedSea"];

    string lastWingDirection = "";

    protected override void SetAudioState(string animationState) => Post($"{FileBase}_{animationState}", once: true);

    protected override void OnDisabled()
    {
        if (enemiesWithIdleAudio.Contains(FileBase)) Post("_Stop_Idle");
    }

    void HitEvent()
    {
        if (enemiesWithHeroAudio.Contains(FileBase)) Post("Impact_Blade");
    }

    void WingDown(float foleyIntensity)
    {
        const string Down = nameof(Down);
        if (lastWingDirection != Down) Engine.Audio.SetSwitch("WingDirection", lastWingDirection = Down, Object);
        SetOwn("FoleyIntensity", OrOne(foleyIntensity));
        Post("Foley_Wing");
    }

    void Bite(float foleyIntensity)
    {
        SetOwn("FoleyIntensity", OrOne(foleyIntensity));
        Post("Foley_Bite");
    }
}
