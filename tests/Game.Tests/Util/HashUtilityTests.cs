namespace Ostrevan.Game.Tests.Util;

public class HashUtilityTests
{
    const string EmptySha256 = "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855";

    [Fact]
    public void DigestsAreLowerCaseDigits()
    {
        Assert.Equal(
            "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad",
            HashUtility.HashSha256.ComputeHash("abc"));
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", HashUtility.HashMD5.GetMD5Hash("abc"));
        Assert.Equal(
            "f7bc83f430538424b13298e6aa6fb143ef4d59a14946175997479dbc2d1a3cd8",
            HashUtility.HashHMACSha256.ComputeHash("The quick brown fox jumps over the lazy dog", "key"));
    }

    [Fact]
    public void KeyedDigestsTakeOtherCharactersAsQuestionMarks() =>
        Assert.Equal(
            HashUtility.HashHMACSha256.ComputeHash("?", "k"), HashUtility.HashHMACSha256.ComputeHash("é", "k"));

    [Fact]
    public void MissingDataHasNoDigest()
    {
        Assert.Equal("", HashUtility.HashSha256.ComputeHash((byte[]?)null));
        Assert.Throws<ArgumentNullException>(() => HashUtility.HashSha256.ComputeHash((string)null!));
    }

    [Fact]
    public void FilesAreHashedWhole()
    {
        var path = Path.GetTempFileName();
        Assert.Equal(EmptySha256, HashUtility.HashSha256.ComputeFileHash(path));
        File.WriteAllText(path, "abc");
        Assert.Equal(HashUtility.HashSha256.ComputeHash("abc"), HashUtility.HashSha256.ComputeFileHash(path));
        File.Delete(path);
        Assert.Equal("", HashUtility.HashSha256.ComputeFileHash(path));
    }
}
