using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Morvane.Engine.Desktop;

/// <summary>Keeps the sound libraries of Linux from writing pages of errors where there is no sound card or server.</summary>
internal static unsafe class SystemAudio
{
    public static void Quiet()
    {
        if (!OperatingSystem.IsLinux())
            return;

        Silence("libasound.so.2", "snd_lib_error_set_handler");
        Silence("libjack.so.0", "jack_set_error_function");
        Silence("libjack.so.0", "jack_set_info_function");
    }

    private static void Silence(string library, string setter)
    {
        if (NativeLibrary.TryLoad(library, out nint loaded) && NativeLibrary.TryGetExport(loaded, setter, out nint setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, nint>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }
}
