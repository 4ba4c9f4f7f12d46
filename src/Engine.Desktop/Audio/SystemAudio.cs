using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Morvane.Engine.Desktop;

/// <summary>Keeps the sound library of Linux from writing pages of errors where there is no sound card.</summary>
internal static unsafe class SystemAudio
{
    public static void Quiet()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out nint library))
            return;

        if (NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }
}
