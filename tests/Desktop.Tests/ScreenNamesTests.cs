namespace Ostrevan.Desktop.Tests;

public sealed class ScreenNamesTests
{
    static readonly string[] screens =
    [
        "Gallery", "PF_Menu_KingdomMail", "PF_Menu_Mail", "PF_Menu_NameHero", "PF_Menu_SelectHero", "Story/PF_Menu_Map",
        "World/PF_Menu_Map",
    ];

    [Theory]
    [InlineData("Gallery", "Gallery")]
    [InlineData("Mail", "PF_Menu_Mail")]
    [InlineData("namehero", "PF_Menu_NameHero")]
    [InlineData("World/PF_Menu_Map", "World/PF_Menu_Map")]
    public void TheOneScreenThatEndsSoIsMeant(string name, string expected) => Assert.Equal(expected, ScreenNames.Find(name, screens));

    [Theory]
    [InlineData("Hero", "PF_Menu_NameHero, PF_Menu_SelectHero")]
    [InlineData("Map", "Story/PF_Menu_Map, World/PF_Menu_Map")]
    [InlineData("Nowhere", "Gallery, PF_Menu_KingdomMail")]
    public void OtherwiseOneReadsWhichThereAre(string name, string told) =>
        Assert.Contains(told, Assert.Throws<FormatException>(() => ScreenNames.Find(name, screens)).Message);
}
