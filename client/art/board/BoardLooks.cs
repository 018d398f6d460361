using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Paints boards beside the game, and remembers the last ones: an undo builds the same island again.</summary>
internal static class BoardLooks
{
    /// <summary>As many as an island has at most.</summary>
    private const int MostRemembered = 4;

    private static readonly List<(string Key, Task<BoardDress> Dress)> Known = [];

    /// <param name="board">The identifier.</param>
    /// <param name="turn">Degrees by which the board lies turned on the island.</param>
    /// <param name="isThematicLook">In the colours of the old chart.</param>
    /// <param name="isFlat">Without patterns on the ground.</param>
    public static Task<BoardDress> Load(string board, int turn, bool isThematicLook, bool isFlat)
    {
        string key = $"{board} {turn} {isThematicLook} {isFlat}";
        int index = Known.FindIndex(known => known.Key == key && IsUsable(known.Dress));
        var dress = index >= 0 ? Known[index].Dress : Task.Run(() => new BoardDress(board, turn, isThematicLook, isFlat));

        // The latest comes last.
        Known.RemoveAll(known => known.Key == key);
        Known.Add((key, dress));

        if (Known.Count > MostRemembered)
            Known.RemoveAt(0);

        // Whoever asked looks for an error himself.
        if (Assets.Synchronous)
            Task.WaitAny(dress);

        return dress;
    }

    /// <summary>The island is complete: other boards, from the choice before the game or from the last game, are needed no more.</summary>
    /// <param name="boards">How many it has; they were asked for last.</param>
    public static void ForgetOthers(int boards)
    {
        while (Known.Count > boards)
            ForgetOldest();
    }

    /// <summary>A solid island shows none. Should a map be wanted after all, they are taken again.</summary>
    public static void ForgetPictures()
    {
        foreach (var (_, dress) in Known)
            if (dress.IsCompletedSuccessfully)
                dress.Result.Picture = null;
    }

    /// <summary>The collector would leave the texture for long: it doesn't know how large that is.</summary>
    private static void ForgetOldest()
    {
        var dress = Known[0].Dress;
        Known.RemoveAt(0);

        if (dress.IsCompletedSuccessfully)
            dress.Result.Ground.Texture!.PutAway();
    }

    /// <summary>A ground whose texture went to another board is better painted by a worker again than while it is being shown.</summary>
    private static bool IsUsable(Task<BoardDress> dress) => !dress.IsFaulted && !(dress.IsCompleted && dress.Result.Ground.Texture!.IsSpent);
}
