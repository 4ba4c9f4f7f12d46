namespace Morvane.Tests;

public sealed class InvitationTests
{
    [Theory]
    [InlineData("7KQ4-M2XP", "7KQ4-M2XP")]
    [InlineData(" 7kq4 m2xp\n", "7KQ4-M2XP")]
    [InlineData("YARD 7KQ4-M2XP", "7KQ4-M2XP")] // as it stands on the host's screen
    [InlineData("7KQ4M2XP@Play.Example.org", "7KQ4-M2XP@play.example.org")]
    [InlineData("7KQ4-M2XP@192.168.0.7:7351", "7KQ4-M2XP@192.168.0.7:7351")]
    [InlineData("7KQ4-M2XP@192.168.0.7:7350", "7KQ4-M2XP@192.168.0.7")]
    [InlineData("7KQ4-M2XP@[fd00::7]:7351", "7KQ4-M2XP@[fd00::7]:7351")]
    [InlineData("7KQ4-M2XP@fd00::7", "7KQ4-M2XP@fd00::7")]
    [InlineData("7KQ4-M2X", null)]
    [InlineData("7KQ4-M2XA", null)] // no vowels
    [InlineData("7KQ4-M2XP@", null)]
    [InlineData("7KQ4-M2XP@:7350", null)]
    [InlineData("7KQ4-M2XP@play.example.org:0", null)]
    [InlineData("7KQ4-M2XP@play example", null)]
    [InlineData("", null)]
    public void InvitationsAreReadAsPeopleTypeThem(string text, string? read)
    {
        Assert.Equal(read is not null, Invitation.TryRead(text, out Invitation? invitation));
        Assert.Equal(read, invitation?.ToString());
    }

    [Fact]
    public void AKeyKeptInAFolderIsTheSamePlayer_AndNobodyElseCanReadIt()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("morvane");
        using World.Scope scope = new World(new WorldSetup()).Enter();
        string file = Path.Combine(folder.FullName, PlayerIdentity.FileName);
        PlayerIdentity first = PlayerIdentity.Take(folder.FullName), again = PlayerIdentity.Take(folder.FullName);
        Assert.Equal((first.Id, 32), (again.Id, first.Id.Length));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        Assert.True(PlayerIdentity.IsSigned([1, 2], again.Sign([1, 2]), first.PublicKey));
        Assert.False(PlayerIdentity.IsSigned([1, 3], again.Sign([1, 2]), first.PublicKey));
        Assert.False(PlayerIdentity.IsSigned([1, 2], [7], [7]));

        File.WriteAllText(file, "water damage");
        Assert.NotEqual(first.Id, PlayerIdentity.Take(folder.FullName).Id);
        folder.Delete(recursive: true);
    }

    /// <summary>A disk without room once left an empty key, which the next start couldn't read.</summary>
    [Fact]
    public void WhoseKeyCantBeKeptPlaysOn()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("morvane");
        using World.Scope scope = new World(new WorldSetup()).Enter();
        string file = Path.Combine(folder.FullName, PlayerIdentity.FileName);
        File.WriteAllText(file, "");
        File.WriteAllText(file + ".damaged1", "set aside long ago");
        DirectoryInfo full = Directory.CreateDirectory(file + ".new"); // nothing can be written there
        PlayerIdentity today = PlayerIdentity.Take(folder.FullName);
        Assert.Equal((IdentityTrouble.NotKept, false), (today.Trouble, File.Exists(file)));
        Assert.True(PlayerIdentity.IsSigned([1], today.Sign([1]), today.PublicKey));
        Assert.Equal("set aside long ago", File.ReadAllText(file + ".damaged1"));

        full.Delete();
        PlayerIdentity later = PlayerIdentity.Take(folder.FullName);
        Assert.Equal((IdentityTrouble.None, later.Id), (later.Trouble, PlayerIdentity.Take(folder.FullName).Id));
        folder.Delete(recursive: true);
    }
}
