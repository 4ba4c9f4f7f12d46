namespace Morvane.Tests;

/// <summary>What the camera prints on its footage, and what it can take back.</summary>
public sealed class TapeTests : IDisposable
{
    private readonly TestGame game = new TestGame("TuningRoom").Begin();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TimeRunsOnIntoTheNextYear()
    {
        Timecode code = RewindEffect.Instance!.Timecode;
        (code.timeHour, code.timeMin, code.timeSec) = (0f, 59f, 59.3f);
        (code.time.hour, code.time.minute) = (23, 59);
        (code.date.year, code.date.currentMonth, code.date.currentDay) = (1990, 12, 31);
        game.Run(0.1f);
        Assert.Equal("00:59:59", code.textMesh.Text);
        game.Run(0.2f);
        Assert.Equal(("01:00:00", "00:00", "JAN 1 1991"), (code.textMesh.Text, code.time.textMesh.Text, code.date.textMesh.Text));
    }

    [Fact]
    public void AllReadTheSameDate_AndARunGoesOnInTime()
    {
        using TestGame run = new TestGame(players: 2).Begin();
        CheckoutTests.DriveOn(run, static () => RunManager.IsInShop);
        Date shop = Read();
        CheckoutTests.DriveOn(run, static () => !RunManager.IsInShop);
        Date next = Read();
        Assert.True((shop.year, shop.currentMonth, shop.currentDay).CompareTo((next.year, next.currentMonth, next.currentDay)) < 0);

        Date Read()
        {
            Timecode[] codes = [.. Enumerable.Range(0, 2).Select(player =>
            {
                run.Player = player;
                return RewindEffect.Instance!.Timecode;
            })];
            run.Player = 0;
            Assert.Equal(codes[0].date.textMesh.Text, codes[1].date.textMesh.Text);
            Assert.Equal(codes[0].time.textMesh.Text, codes[1].time.textMesh.Text);
            return codes[0].date;
        }
    }

    /// <summary>Of a long way only the end is kept; it is shown from its last picture to its first.</summary>
    [Fact]
    public void TheWayIsShownBackwards()
    {
        RewindEffect tape = RewindEffect.Instance!;
        tape.PlayerTransfrom = tape.Object.Child("Walker").Transform;
        tape.PlayRewindEffect();
        Assert.False(tape.PlayRewind); // there is nothing to show
        Timecode.TimeSnapshot start = tape.Timecode.StartSnapshot;
        for (int metre = 0; metre <= 240; metre++)
        {
            tape.PlayerTransfrom.Position = new Vector3(metre, 0f, 0f);
            game.Run(0.04f);
            if (metre == 10)
                Assert.Single(tape.TimeSnapshots);
        }

        Assert.Equal((50, 50), (tape.screenshots.Count, tape.TimeSnapshots.Count));
        tape.PlayRewindEffect();
        game.Run(0.5f);
        int before = tape.Timecode.GetSnapshot().TimecodeSecond;
        Assert.True(tape.PlayRewind && tape.RewindEffectUI.IsActive && GameDirector.instance.DisableInput);
        game.Run(0.7f);
        Assert.True(tape.Timecode.GetSnapshot().TimecodeSecond < before);
        Assert.True(game.RunUntil(() => !tape.PlayRewind, 2f));
        Assert.Equal((start, 0, false), (tape.Timecode.GetSnapshot(), tape.screenshots.Count, tape.RewindEffectUI.IsActive));
    }
}
