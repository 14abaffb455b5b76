using System.Globalization;
using System.Runtime.CompilerServices;

namespace Reltor;

/// <summary>Enumerations travel as 32-bit integers, whatever their own width.</summary>
sealed class EnumPacker<T> : Packer<T> where T : struct, Enum
{
    static readonly bool IsInt = Unsafe.SizeOf<T>() == sizeof(int);

    public override void Write(Blob blob, T value) =>
        blob.Pack(IsInt ? Unsafe.As<T, int>(ref value) : Convert.ToInt32(value, CultureInfo.InvariantCulture));

    public override T Read(Blob blob)
    {
        var number = blob.UnpackInt();
        return IsInt ? Unsafe.As<int, T>(ref number) : (T)Enum.ToObject(typeof(T), number);
    }
}
