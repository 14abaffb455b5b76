using static Ostrevan.Game.Tests.Variables.Errors;

namespace Ostrevan.Game.Tests.Variables;

[Collection(GameServicesCollection.Name)]
public class SkinRarityTests
{
    [Fact]
    public void ASkinIsFoundByItsCharacter()
    {
        using var characters = new OwnTable<CharacterData>(new CharacterDataManager(), """
            [
              { "Id": 0, "FileBase": "Paladin_Male",
                "CharacterSkinData": [{ "Id": 0 }, { "Id": 4, "RarityIndex": 3 }] },
              { "Id": 100000, "FileBase": "Spider" }
            ]
            """);
        Assert.Equal(3, GameVariables.SkinVariables.GetSkinRarityIndex("SkinsOwned_Paladin_Male", 4));
        AssertError("Could not get Skin Data for id 5 on character Paladin_Male",
            () => GameVariables.SkinVariables.GetSkinRarityIndex("SkinsOwned_Paladin_Male", 5));
        AssertError("Could not get CharacterData from Nobody",
            () => GameVariables.SkinVariables.GetSkinRarityIndex("SkinsOwned_Nobody", 0));
    }
}
