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
    public void WhoeverChoosesAWomanReadsTheWordForHer(LanguageType language, ProfessionType profession, string man, string woman)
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
            var menu = engine.Scenes.Roots.SelectMany(root => root.GetComponentsInChildren<CreateHeroMenu>()).Single();
            menu.SetProfession(profession);
            foreach (var entry in menu.SelectCharacterInProfessionGroup.Entries.ToArray())
            {
                entry.Toggle.IsOn = true;
                var hero = DataManager<CharacterData>.Get(menu.NewHero.CharacterId)!;
                Assert.Equal(entry.CharacterId, hero.Id);
                Assert.Equal(hero.Gender == "Female" ? woman : man, menu.ProfessionLabel.Text);
            }
        }
        finally
        {
            engine.Close();
            LocalizationManager.LanguageForNow = null;
        }
    }
}
