using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class CharacterAudioTests : IDisposable
{
    readonly AssetBench bench = new();
    readonly List<string> posted = [];

    public CharacterAudioTests()
    {
        Screens.Register(bench.Engine);
        bench.Engine.Audio.Posted += (name, _) => posted.Add(name);
    }

    public void Dispose() => bench.Dispose();

    SceneObject Show(string address)
    {
        var figure = bench.Engine.Assets.Hold<Template>(address)!.Instantiate();
        figure.GetComponent<Animator>()!.Controller = bench.Engine.Assets.Hold<AnimatorController>("AC_Battle_Heroes");
        bench.Frames();
        return figure;
    }

    [Fact]
    public void AFigureSoundsAsItsMovementsSay()
    {
        var goblin = Show("PF_HedgeGoblin");
        goblin.GetComponent<Animator>()!.SetTrigger("Attack");
        bench.Frames(12);
        Assert.Equal(["_Switch_HedgeGoblin", "HedgeGoblin_Attack", "Foley_Woosh", "HedgeGoblin_Strike"], posted);
    }

    [Theory]
    [InlineData("Knight_Male")]
    [InlineData("Inquisitor_Golem_01")]
    public void AHeroSoundsLikeTheWeapon(string name)
    {
        var knight = Show("PF_" + name);
        var animator = knight.GetComponent<Animator>()!;
        knight.AddComponent(new BaseCharacterController { CharacterAnimator = animator, ActiveWeaponGroupAnimator = WeaponGroupType.Pole });
        knight.Destroy(knight.GetComponent<PlayerAudio>()!);
        knight.AddComponent(new PlayerAudio());
        bench.Frames();
        posted.Clear();
        animator.SetTrigger("Attack");
        bench.Frames(12);
        Assert.Equal(["Hero_Attack", "Foley_Woosh", "Impact_Polearm", name + "_Strike"], posted);
        Assert.Null(SoundBook.Read(bench.Engine.Content).Find(posted[^1])!.Patch);
        Assert.Equal("Pole", bench.Engine.Audio.GetSwitch("WeaponType", knight));
    }

    /// <summary>Clips know these names, and nothing else does.</summary>
    [Theory]
    [InlineData("EnvAudio", "Rain", "ENV_Rain")]
    [InlineData("AudioEvent", "Roar", "HedgeGoblin_Roar")]
    [InlineData("Vox", "Laugh", "HedgeGoblin_Vox_Laugh")]
    [InlineData("WingDown", 0.5f, "Foley_Wing")]
    [InlineData("Bite", 0.5f, "Foley_Bite")]
    public void MovementsCallForSoundsByName(string name, object argument, string expected)
    {
        var goblin = Show("PF_HedgeGoblin");
        posted.Clear();
        goblin.Send(name, argument);
        Assert.Equal([expected], posted);
    }

    [Theory]
    [InlineData("Chests/PF_ChestRegular_03", "Cache_Regular")]
    [InlineData("AshenCourt/PF_cache_01", "Cache_S_AshenCourt")]
    public void AChestSoundsByItsKind(string address, string expected) => Assert.Equal(expected, RewardAudio.GetCacheName(address));

    [Fact]
    public void ARevealedRewardColorsItsSound()
    {
        RewardAudio.PlayNextDrop(new ChangeIntAdd("Rune2_03", 1), 0);
        Assert.Equal("RewardElement_03", bench.Engine.Audio.GetState("RewardElement"));
        Assert.Equal("PlayNextDrop", posted[^1]);
    }

    /// <summary>As long as it shines brightly.</summary>
    [Fact]
    public void ARareRewardRingsLongerWhateverItIs()
    {
        foreach (var (reward, rarity) in new (ResourceChange, RarityType)[]
        {
            (ChestResource.Create((int)ChestType.Regular, tier: 0, level: 5, "", 1), RarityType.Uncommon),
            (ChestResource.Create((int)ChestType.Regular, tier: 4, level: 5, "", 1), RarityType.Mythic),
            (new ChangeObjectAdd("Armorer", []), RarityType.Legendary), (new ChangeIntAdd("Gem", 1), RarityType.Legendary),
        })
        {
            RewardAudio.PlayNextDrop(reward, 0);
            Assert.Equal($"RewardRarity_{(int)rarity:00}", bench.Engine.Audio.GetState("RewardRarity"));
        }
    }
}
