namespace Bannerhall.LocalServer;

/// <summary>What a client was answered last. When an answer was lost on its way, the client asks again, and what it ordered must not be done twice.</summary>
sealed class LastAnswers
{
    const int Kept = 200;

    readonly OrderedDictionary<uint, (uint Code, byte[] Data)> answers = [];
    uint newest;

    /// <summary>A client signs in. Its ids only grow, also over several connections: with a smaller one, another has begun.</summary>
    public void SignIn(uint id)
    {
        if (id <= newest) answers.Clear();
        newest = id;
    }

    public bool TryGet(uint id, out (uint Code, byte[] Data) answer) => answers.TryGetValue(id, out answer);

    public void Keep(uint id, (uint Code, byte[] Data) answer)
    {
        newest = Math.Max(newest, id);
        answers[id] = answer;
        if (answers.Count > Kept) answers.RemoveAt(0);
    }
}
