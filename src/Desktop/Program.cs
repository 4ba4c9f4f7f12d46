using System.Text;
using Morvane.Desktop;
using Morvane.Engine.Desktop;

const int crashed = 1;

Console.OutputEncoding = Encoding.UTF8;
try
{
    StartOptions options = StartOptions.Read(args);
    if (options.WantsHelp)
    {
        Console.Out.WriteLine((object)StartOptions.Help);
        return 0;
    }

    if (options.Publish is { } folder)
    {
        Publisher.Sign(folder, options.Data ?? Launcher.DefaultDataFolder());
        return 0;
    }

    return new Launcher(options).Run() ? 0 : crashed;
}
catch (Exception error) when (error is StartException or NoWindowException)
{
    Console.Error.WriteLine(error.Message);
    return NoWindowException.ExitCode;
}
