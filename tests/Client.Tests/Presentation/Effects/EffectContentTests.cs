using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Effects;

/// <summary>Reads all effects that are authored. Run this after a change to a file in "content/Effects".</summary>
public sealed class EffectContentTests : IDisposable
{
    readonly AssetBench bench = new();

    public EffectContentTests(ServerContentFixture fixture)
    {
        Assert.NotNull(fixture.Content);
        Screens.Register(bench.Engine);
    }

    public void Dispose() => bench.Dispose();

    [Fact]
    public void EveryEffectAddressLeadsSomewhere()
    {
        string[] lost =
        [
            .. LostIn(new DataAssetSource<SOEffectData>(bench.Engine.Content, "Effects/Effects.json")),
            .. LostIn(new DataAssetSource<SOSpellEffectData>(bench.Engine.Content, "Effects/Spells.json")),
            .. LostIn(new DataAssetSource<SOAnimationEffectData>(bench.Engine.Content, "Effects/Movements.json")),
            .. LostIn(new DataAssetSource<SOCharacterIntroData>(bench.Engine.Content, "Effects/Intros.json")),
        ];
        Assert.True(lost.Length == 0, string.Join('\n', lost));
        Assert.DoesNotContain(bench.Engine.Assets.Missing, address => address.Contains("Effects", StringComparison.Ordinal));
    }

    static IEnumerable<string> LostIn<T>(DataAssetSource<T> source) where T : DataAsset
    {
        Assert.NotEmpty(source.Addresses);
        foreach (var address in source.Addresses)
            foreach (var part in ((DataAsset)source.Create(address)).Parts)
                if (part.RuntimeKey != "" && !part.IsValidKey) yield return $"{address} names '{part.RuntimeKey}', which does not exist.";
                else if (part is AssetReference<Template>) Assert.NotNull(Engine.Current.Assets.Hold<Template>(part.RuntimeKey)!.Prototype);
    }

    [Fact]
    public void EverySpellIsCastAsItsDataSay()
    {
        foreach (var spell in SpellDataManager.Inst!.AllData!)
        {
            var look = bench.Engine.Assets.Hold<SOSpellEffectData>(AssetAddressUtility.SpellEffectData(spell.Id));
            Assert.True(look != null, $"Spell {spell.Id} has no look.");
            Assert.Equal((spell.Id, spell.AnimationTrigger), (spell.Id, look.AnimationTrigger));
            if (spell.Element < ElementType.Count) Assert.Equal((spell.Id, spell.Element), (spell.Id, look.PrimaryElement));
            look.LoadAssetsAsync();
            bench.Frames(8);
            Assert.True(look.IsLoaded, $"Spell {spell.Id} waits for its own effects.");
        }
    }

    /// <summary>Those that are buffs or debuffs; the others are unseen.</summary>
    [Fact]
    public void EveryStatusEffectCanBeSeen()
    {
        var unseen = bench.Engine.Content.List("Lua/StatusEffects", ".lua")
            .Where(script => !bench.Engine.Content.ReadText(script)!.StartsWith("-- Unseen", StringComparison.Ordinal))
            .Select(Path.GetFileNameWithoutExtension).Except(StatusLooks.Ids);
        Assert.Empty(unseen);
        foreach (var id in StatusLooks.Ids)
        {
            var effect = bench.Engine.Assets.Hold<Template>(AssetAddressUtility.StatusEffectEffect(id))!.Build();
            Assert.NotEmpty(effect.GetComponent<StatusEffectObject>()!.ParticleSystems);
            effect.Destroy();
        }
    }
}
