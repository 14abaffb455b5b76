/*
 * Lets tests compare the message of an expected exception; ThrowsAny accepts derived types, so
 * only the text is pinned.
 */
namespace Ostrevan.Game.Tests.Variables;

static class Errors
{
    public static void AssertError(string message, Action action) =>
        Assert.Equal(message, Assert.ThrowsAny<Exception>(action).Message);
}
