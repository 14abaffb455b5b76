using Ostrevan.Client.Tools;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Features.Heroes;

public sealed class ProfessionWordTests(ServerContentFixture content)
{
    [Theory]
    [InlineData(LanguageType.German, ProfessionType.Mercenary, "Söldner", "Söldnerin")]
    [InlineData(LanguageType.French, ProfessionType.Necromancer, "Nécromancien", "Nécromancienne")]
    public void WhoeverChoosesAWomanReadsTheWordForHer(LanguageType language, ProfessionType profession, string man, string woman) =>
        Open(language, menu =>
        {
            menu.SetProfession(profession);
            foreach (var entry in menu.SelectCharacterInProfessionGroup.Entries.ToArray())
            {
                entry.Toggle.IsOn = true;
                var hero = DataManager<CharacterData>.Get(menu.NewHero.CharacterId)!;
                Assert.Equal(entry.CharacterId, hero.Id);
                Assert.Equal(hero.Gender == "Female" ? woman : man, menu.ProfessionLabel.Text);
            }
        });

    /// <summary>Gear stands in that order, too. Chinese counts the strokes of a letter, and Japanese goes by how it is read.</summary>
    [Theory]
    [InlineData(LanguageType.Japanese, "アサシン ウォーロック シャーマン ネクロマンサー バーサーカー パラディン 審問官 魔女 傭兵")]
    [InlineData(LanguageType.ChineseTraditional, "女巫 死靈法師 狂戰士 刺客 術士 傭兵 聖騎士 審判官 薩滿")]
    public void ProfessionsStandInTheOrderOfTheLanguage(LanguageType language, string names) => Open(language, menu =>
        Assert.Equal(names, string.Join(' ', menu.AvailableProfessions.Select(
            profession => $"[PROFESSION_{(int)profession:000}_HEADER]".Localize()))));

    void Open(LanguageType language, Action<CreateHeroMenu> look)
    {
        LocalizationManager.LanguageForNow = language;
        var engine = OneGame.Begin();
        try
        {
            Screens.Register(engine);
            var member = SampleAccounts.CreateMember(content.Content);
            const string Address = AssetAddressConstants.Menu_CreateHero;
            engine.Assets.Load<Template>(
                Address, template => ScreenPreview.Open(template!, Address, member, SampleAccounts.CreateHub(content.Content, member)));
            for (var i = 0; i < 8; i++) engine.Frame(0.5f);
            look(engine.Scenes.Roots.SelectMany(root => root.GetComponentsInChildren<CreateHeroMenu>()).Single());
        }
        finally
        {
            engine.Close();
            LocalizationManager.LanguageForNow = null;
        }
    }
}
