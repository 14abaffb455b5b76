using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Ostrevan.Server;

/// <summary>The luck of those whom the game plays. Nobody keeps it, for it is the same whenever somebody asks.</summary>
static class LastingLuck
{
    /// <param name="what">Whose, when and for what. Neighbouring numbers in it bring luck that has nothing in common.</param>
    /// <returns>Never negative.</returns>
    public static int Draw(string what) =>
        BinaryPrimitives.ReadInt32LittleEndian(SHA256.HashData(Encoding.UTF8.GetBytes(what))) & int.MaxValue;
}
