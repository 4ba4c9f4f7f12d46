namespace Morvane.Tests;

/// <summary>What runs on the sound device's thread, where an error once ended the program of everybody who heard it.</summary>
public sealed class SoundTests
{
    [Fact]
    public void WhatFailsThereIsSilence_AndToldOnce()
    {
        List<string> told = [];
        var world = new World(new WorldSetup());
        world.Logged += line => told.Add(line.Text);
        world.Templates.Add("Radio", static item => item.Add<AudioSource>());
        world.Audio.HasOutput = true;
        var radio = world.Create("Radio").Get<AudioSource>();
        radio.Clip = new AudioClip("broken", new short[4800], 48_000, new BrokenSound());
        radio.Play();
        world.Tick(0.02f);

        float[] heard = [.. Enumerable.Repeat(1f, 9600)];
        for (int i = 0; i < 2; i++)
        {
            world.Audio.Render(heard);
            world.Tick(0.02f);
        }

        Assert.All(heard, static sample => Assert.Equal(0f, sample));
        Assert.Contains("a torn cable", Assert.Single(told));
        Assert.False(radio.IsPlaying); // all others go on
    }

    /// <summary>With 65,538 such packets a liar reached the last number there was, and then he went on.</summary>
    [Fact]
    public void AVoiceMayJumpAheadWithEachPacket()
    {
        const int jumps = int.MaxValue / short.MaxValue;
        var voice = new VoiceReceiver();
        byte[] packet = [0, 0, 2, 0xf8, 0xff, 0]; // one short frame
        ushort number = 0;
        for (int i = 0; i < jumps + 200; i++)
        {
            number += (ushort)(i < jumps ? short.MaxValue : 1);
            BitConverter.TryWriteBytes(packet, number);
            voice.Receive(packet);
            if (i > jumps - 100)
                voice.Supply(i % 17 * VoiceEncoder.FrameSamples, VoiceEncoder.FrameSamples, 1f);
        }
    }

    private sealed class BrokenSound : ILiveSamples
    {
        public void Supply(double place, int frames, float pitch) => throw new InvalidOperationException("a torn cable");
    }
}
