using System.Text;

namespace Morvane;

public sealed partial class NakamaRelayManager
{
    /// <summary>Lists matches under a caption.</summary>
    public void GetLobbiesList(
        Action<IReadOnlyList<DeskMatch>> onDone, int limit, bool authoritative, int? minPlayers, int? maxPlayers, string labelQuery)
    {
        ShowConnectionFunc.Raise("Get Match List");
        NakamaGetMatchList(onDone, limit, authoritative, minPlayers, maxPlayers, labelQuery);
    }

    public void NakamaGetMatchList(
        Action<IReadOnlyList<DeskMatch>> onDone, int limit, bool authoritative, int? minPlayers, int? maxPlayers, string labelQuery)
    {
        if (!HasSession)
        {
            Log.Warning("Session is null or expired. Cannot list matches.", this);
            ConnectionFail("Session invalid. Cannot list matches.");
            return;
        }

        var search = new MatchSearch(minPlayers ?? 0, maxPlayers ?? 0, limit, authoritative, labelQuery);
        client!.Ask<DeskMatch[]>(this, DeskQuestion.ListMatches, search, matches =>
        {
            onDone(matches);
            HideConnectionFunc.Raise();
        }, refusal => Fail("Get Match List Fail: ", refusal));
    }

    public void HostMatch(Action<DeskMatch> onDone)
    {
        ShowConnectionFunc.Raise("Create Match");
        LeaveCurrentMatch(() =>
        {
            if (MayGoOn("host match"))
            {
                socket!.CreateMatch(
                    this, match => Enter(match, "Match created successfully. Match ID: ", onDone),
                    refusal => Fail("Failed to create Match: ", refusal));
            }
        });
    }

    public void JoinMatchById(string matchId, Action<DeskMatch> onDone)
    {
        ShowConnectionFunc.Raise("Trying To Join Match");
        LeaveCurrentMatch(() =>
        {
            if (MayGoOn("join match"))
            {
                socket!.JoinMatch(
                    this, matchId, match => Enter(match, "Joined Match successfully. Match ID: ", onDone),
                    refusal => Fail("Join Match Fail: ", refusal));
            }
        });
    }

    /// <summary>Whatever the desk answers, the match is over for this player.</summary>
    public void LeaveCurrentMatch(Action? onDone = null)
    {
        if (currentMatch is not { Id: var id } || socket is not { IsConnected: true })
        {
            onDone?.Invoke();
            return;
        }

        socket.LeaveMatch(this, id, _ => Leave("Left match: " + id), refusal => Leave($"Error leaving match {id}: {refusal.Message}"));

        void Leave(string text)
        {
            Log.Info(text, this);
            currentMatch = null;
            onDone?.Invoke();
        }
    }

    public void SendMatchState(long opCode, string data) => SendMatchState(opCode, Encoding.UTF8.GetBytes(data));

    public void SendMatchState(long opCode, byte[] data)
    {
        if (currentMatch is not { } match || socket is not { IsConnected: true })
        {
            Log.Warning("Not connected to a match. Cannot send state.", this);
            return;
        }

        socket.SendMatchState(
            this, new MatchWords(match.Id, opCode, data), refusal => Log.Warning("Failed to send match state: " + refusal.Message, this));
    }

    /// <summary>Looks for others. The result comes as <see cref="OnMatchmakerMatchedEvent"/>.</summary>
    public void FindMatch(
        int minCount, int maxCount, string query, Dictionary<string, double>? numericProperties = null,
        Dictionary<string, string>? stringProperties = null)
    {
        ShowConnectionFunc.Raise("Finding Match...");
        if (!MayGoOn("start matchmaking"))
            return;

        socket!.AddMatchmaker(
            this, new MatchWish(minCount, maxCount, query, numericProperties ?? [], stringProperties ?? []),
            ticket => Log.Info("Matchmaking started, ticket: " + ticket, this),
            refusal => Fail("Matchmaking Error: ", refusal));
    }

    public void CancelMatchmaking(string ticket)
    {
        if (!IsReady)
        {
            Log.Warning("Session/Socket invalid. Cannot cancel matchmaking.", this);
            return;
        }

        socket!.RemoveMatchmaker(this, ticket, _ =>
        {
            Log.Info("Matchmaking cancelled, ticket: " + ticket, this);
            HideConnectionFunc.Raise();
        }, refusal => Log.Warning("Error cancelling matchmaking: " + refusal.Message, this));
    }

    public void InviteFriendToMatch(string friendId, string matchId)
    {
        if (!HasSession || client is null)
        {
            Log.Warning("Session/Client invalid. Cannot send invite.", this);
            return;
        }

        client.Call<bool>(this, "invite-friend", new { friendId, matchId }, _ => Log.Info("Friend invite RPC sent.", this), refusal =>
        {
            Log.Warning("Error sending friend invite RPC: " + refusal.Message, this);
            ShowTipsFunc.Raise("Failed to send invite: " + refusal.Message);
        });
    }

    private void Enter(DeskMatch match, string text, Action<DeskMatch> onDone)
    {
        currentMatch = match;
        Log.Info(text + match.Id, this);
        onDone(match);
        HideConnectionFunc.Raise();
    }

    private bool MayGoOn(string what)
    {
        if (IsReady)
            return true;

        string text = $"Session/Socket invalid. Cannot {what}.";
        Log.Warning(text, this);
        ConnectionFail(text);
        return false;
    }

    private void Fail(string text, DeskException refusal)
    {
        Log.Warning(text + refusal.Message, this);
        ConnectionFail(text + refusal.Message);
    }
}
