namespace Ostrevan.Game.Tests.Schema;

public class CryptoTests
{
    [Theory]
    [InlineData("", 0)]
    [InlineData("a", 97)]
    [InlineData("abc", 108966)]
    [InlineData("😀", 1883613)]
    [InlineData("HashValue", -717323103)]
    public void HashesTheUtf16UnitsOfAText(string text, int hash) => Assert.Equal(hash, Crypto.DumbHash(text));

    [Theory]
    [InlineData(typeof(HeroResource), -646257898)]
    [InlineData(typeof(RootResource), 854204172)]
    [InlineData(typeof(Member), 1982634264)]
    public void HashesTheFullNameOfAClass(Type type, int hash) => Assert.Equal(hash, Crypto.DumbHash(type));

    [Fact]
    public void AMarkingMayGiveAClassAnotherName() => Assert.Equal(
        Crypto.DumbHash("Ostrevan.Client.ClientRoom+MinimalPublicMemberInfo"),
        Crypto.DumbHash(typeof(MinimalPublicMemberInfo)));

    [Fact]
    public void GenericNamesCarryNoAssembly() => Assert.Equal(
        Crypto.DumbHash("System.Collections.Generic.Dictionary`2[System.Int32,System.String]"),
        Crypto.DumbHash(typeof(Dictionary<int, string>)));
}
