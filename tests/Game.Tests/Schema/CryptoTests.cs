/*
 * Pins hashes, checksums and tokens to fixed values or patterns. Names hashed with DumbHash serve
 * as keys of resources and fields, so a changed result would no longer match keys made before.
 * Most tests compare one call with a known answer; the salted hash is also checked by comparing it
 * again.
 */
using System.Security.Cryptography;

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

    /// <summary>
    /// Reflection's FullName would add the assembly to each type argument, which would tie the hash
    /// to the runtime's assembly names.
    /// </summary>
    [Fact]
    public void GenericNamesCarryNoAssembly() => Assert.Equal(
        Crypto.DumbHash("System.Collections.Generic.Dictionary`2[System.Int32,System.String]"),
        Crypto.DumbHash(typeof(Dictionary<int, string>)));

    [Fact]
    public void ChecksumsAreTheCommonOnes()
    {
        Assert.Equal(0x352441C2u, Crypto.Crc32("abc"u8));
        Assert.Equal(0u, Crypto.Crc32([]));
    }

    [Fact]
    public void SaltedHashesKnowTheirSecret()
    {
        var hash = Crypto.SaltyHash.Create("secret", "SHA512", 1000);
        // The parts are algorithm, rounds, salt and hash; 88 Base64 characters hold the 64 bytes
        // of SHA-512. Compare takes algorithm, rounds and salt from this text, so a text with
        // three parts throws.
        Assert.Matches("^SHA512:1000:[^:]{32}:[^:]{88}$", hash);
        Assert.True(Crypto.SaltyHash.Compare(hash, "secret"));
        Assert.False(Crypto.SaltyHash.Compare(hash, "Secret"));
        Assert.Throws<ArgumentException>(() => Crypto.SaltyHash.Compare("SHA512:1000:salt", "secret"));
    }

    [Fact]
    public void EachRoundHashesTheBytesOfTheOneBefore() => Assert.Equal(
        Convert.ToBase64String(SHA512.HashData(SHA512.HashData("abc"u8))), Crypto.Sha512("abc", 2));

    [Fact]
    public void TokensForAddressesHaveNoAmbiguousLetters()
    {
        // The pattern leaves out 0, 1, I, O, l and o. The text is random, so a single try would
        // prove little.
        for (var i = 0; i < 100; i++) Assert.Matches("^[2-9A-HJ-NP-Za-km-np-z]{32}$", Crypto.CreateUrlSafeCryptoString());
    }
}
