using Ostrevan.Client.Tests.Core;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class CollectableSearchTests : IDisposable
{
    readonly TextBench texts = new TextBench().Load();

    public void Dispose() => texts.Dispose();

    [Theory]
    [InlineData(200024, "assassin")]
    // What others of its set add.
    [InlineData(300055, "gem gives 1 mana")]
    // What lists write below its name.
    [InlineData(300062, "resistance")]
    [InlineData(300065, "artefact")]
    // Whoever is about to write another word.
    [InlineData(300065, " artefact ")]
    public void ThingsAreFoundByWhatThePlayerReadsOfThem(int id, string words) =>
        Assert.Contains(All, thing => thing.CollectableId == id && CollectableSearch.Matches(thing, words));

    [Theory]
    [InlineData("[")]
    [InlineData("color")]
    // The marks that stand for a caster's numbers.
    [InlineData("_")]
    public void NothingIsFoundByWhatThePlayerNeverSees(string text) =>
        Assert.DoesNotContain(All, thing => CollectableSearch.Matches(thing, text));

    /// <summary>Russians hardly ever write the dots of their ё. Spaniards have a key of its own for the ñ.</summary>
    [Theory]
    [InlineData(LanguageType.Russian, 200000, "ледяное копье", true)]
    [InlineData(LanguageType.French, 200006, "EPINES", true)]
    [InlineData(LanguageType.German, 200031, "grabeskalte", true)]
    [InlineData(LanguageType.Spanish, 200007, "echar lena", false)]
    public void ThingsAreFoundWithoutTheirAccents(LanguageType language, int id, string words, bool isFound)
    {
        texts.Load(language);
        Assert.Equal(isFound, All.Any(thing => thing.CollectableId == id && CollectableSearch.Matches(thing, words)));
    }

    static IEnumerable<ICollectable> All =>
    [
        .. DataManager<ItemData>.Inst!.AllData!.Select(item => new ItemDataProgress(1, item.Id, -1, "", 0, 1, 0, null)),
        .. DataManager<SpellData>.Inst!.AllData!.Select(spell => new SpellDataProgress(spell.Id, 1, 0, 0, 0, 0, 0)),
    ];
}
