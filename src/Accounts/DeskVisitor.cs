using System.Security.Cryptography;

namespace Morvane.Accounts;

/// <summary>Somebody at the desk. Who he is he proves by signing a number that is drawn for him alone.</summary>
public sealed class DeskVisitor : IDeskLine
{
    private readonly AccountDesk desk;

    internal DeskVisitor(AccountDesk desk, byte[] place, string origin) => (this.desk, Place, Origin) = (desk, place, origin);

    public byte[] Place { get; }

    public bool IsOpen { get; private set; } = true;

    public Action<DeskNews> Told { get; set; } = static _ => { };

    public Action Lost { get; set; } = static () => { };

    /// <summary>Where the line comes from; empty for this program.</summary>
    internal string Origin { get; }

    internal byte[] Challenge { get; } = RandomNumberGenerator.GetBytes(32);

    /// <summary>Empty until he has signed.</summary>
    public string Id { get; internal set; } = "";

    /// <summary>What he called himself as he came.</summary>
    internal string Name { get; set; } = "";

    public string Ask(DeskQuestion question, string body) => desk.Answer(this, question, body);

    public void Close()
    {
        if (!IsOpen)
            return;

        IsOpen = false;
        desk.Leave(this);
        Lost();
    }
}
