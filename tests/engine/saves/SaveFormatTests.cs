/*
 * Tests SaveFormat in both directions: a full game must come back the same, and a bad file must
 * end in UnreadableSaveException. Bad files come from SaveFileForger, from changed bytes of a good
 * save, or from a game that is spoiled in memory and then written. Nearly all refusals go through
 * the two AssertRefused methods; the one for bytes also limits the memory that reading may take.
 */
using System.Text;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Saves;

/// <summary>A game survives being written and read; whatever else a file holds does no harm.</summary>
public sealed class SaveFormatTests : IDisposable
{
    private readonly LogCapture _log = new();

    public void Dispose() => _log.Dispose();

    [Fact]
    public void ALoadedGameIsTheSameGame()
    {
        var game = FullGame.Create();
        byte[] bytes = SaveFormat.Write(game);
        var loaded = (Game)SaveFormat.Read(bytes);

        // Writing the loaded game again compares everything that is saved at once. It has to come
        // before the next line, because drawing a number moves the generators on.
        Assert.Equal(bytes, SaveFormat.Write(loaded));
        Assert.Equal(game.RNG.Next(int.MaxValue), loaded.RNG.Next(int.MaxValue));
        // Definitions are shared by all games, so loading must find the existing one and not make
        // a second.
        Assert.Same(game.Spirits[0].SpiritDefinition, loaded.Spirits[0].SpiritDefinition);
        Assert.Equal(game.GameModifiers.Select(modifier => modifier.Title), loaded.GameModifiers.Select(modifier => modifier.Title));
        Assert.Equal("leaf", loaded.Spirits[1].GetPropertyString("Word"));

        // What the journal and the effects name are the very objects of the game.
        Assert.Same(loaded.Island.IslandBoards[1].Lands[4], loaded.Journal.FindJournalEntries<RavageLandJournalEntry>().Single().LandRavaged);
        Assert.Contains(loaded.StatusEffects.OfType<AdjustHealthStatusEffect>().Single().HealthModifiedByPiece.Keys.Single(), loaded.Pieces);
        Assert.Empty(_log.Errors);
    }

    [Theory]
    [InlineData("This is no game, only a text that somebody wrote.", "The file is no saved game.")]
    [InlineData("", "The file is no saved game.")]
    public void AForeignFileIsRefused(string text, string message) => AssertRefused(Encoding.UTF8.GetBytes(text), message);

    [Theory]
    [InlineData(0.2)]
    [InlineData(0.7)]
    [InlineData(0.9999)]
    public void AFileCutShortIsRefused(double part)
    {
        byte[] bytes = SaveFormat.Write(FullGame.Create());
        // Rounding down cuts off at least one byte, even at 0.9999: of 12,345 bytes, 12,343 are
        // left.
        AssertRefused(bytes[..(int)(bytes.Length * part)], "The file is damaged: its end is missing.");
    }

    /// <summary>
    /// The class does exist on the platform, so it is refused for not belonging to a game, not for
    /// being unknown.
    /// </summary>
    [Fact]
    public void OnlyAGamesOwnClassesAreCreated() =>
        AssertRefused(new SaveFileForger().Object("System.Diagnostics.Process").End(), "The file holds something that is no part of a game: System.Diagnostics.Process.");

    [Fact]
    public void ASmallFileNeverFillsTheMemory()
    {
        const string game = "Quillmarsh.Emberveil.Engine.Model.Game";
        // The file has few bytes but claims 2,147,483,547 pieces. An array made on its word would
        // take about 17 GB for the references alone.
        AssertRefused(new SaveFileForger().Object(game, "_pieces").ArrayOfNulls(int.MaxValue - 100).End(), "The file is damaged: a list is longer than the file.");
        AssertRefused(new SaveFileForger().Object(game, "_pieces", "_states").ArrayOfNulls(0).ReferenceToLastArray().End(), "The file is damaged: two places share a list.");
        // A reader that called itself for each level could run out of stack here, which no catch
        // can stop.
        AssertRefused(new SaveFileForger().Object(game, "_pieces").NestedArrays(300_000).End(), "The file is damaged: something else stands where an object belongs.");
        // The message shows that the size is judged before the content, which is no saved game
        // either.
        AssertRefused(new byte[SaveFormat.LargestSize + 1], "The file is too large for a saved game.");
    }

    [Fact]
    public void ContentThatThisVersionDoesNotKnowIsNamed() =>
        AssertRefused(Replace(SaveFormat.Write(FullGame.Create()), "RiversBounty", "RiversBeauty"), "This version of the game doesn't know RiversBeauty, which the file needs.");

    /// <summary>Older files lack fields that came later, and have others that are gone.</summary>
    [Fact]
    public void AListThatTheFileDoesNotHaveIsEmpty()
    {
        // One change covers both cases: the file now has a field that the class doesn't know and
        // lacks one that it does. Both names are equally long.
        var loaded = (Game)SaveFormat.Read(Replace(SaveFormat.Write(FullGame.Create()), "_practiceModeTypes", "_practiceWordTypes"));
        Assert.Empty(loaded.PracticeModeTypes);
    }

    /// <summary>Each of these would end the program, or never end, once the game is played.</summary>
    [Fact]
    public void AGameThatTheRulesCannotPlayIsRefused()
    {
        // In each case the game is spoiled in memory and written without complaint; it is Read
        // that must refuse it. Most cases break a link that two objects hold from both ends, such
        // as a card that lies in one spirit's hand but names another's play area as its place.
        AssertRefused("has 2147483647 as its ElementsMoon", game => Set(game.Spirits[0], "ElementsMoon", int.MaxValue));
        AssertRefused("a Location belongs to itself", game => game.FearDeck.SetOwner(game.FearDeck));
        AssertRefused("a CancelActionStatusEffect belongs to itself", game => Set(game.StatusEffects[1], "Source", game.StatusEffects[1]));
        AssertRefused("its Spirit and its Location contradict each other", game => Set(game.Spirits[0], "PlayArea", game.Spirits[1].PlayArea));
        AssertRefused("its Spirit and its Location contradict each other", game => Set(game.Spirits[0], "Hand", game.Spirits[0].Discard));
        AssertRefused("its Location and its PowerCard contradict each other", game => game.Spirits[0].Hand.Cards[0].SetOwnerLocation(game.Spirits[1].PlayArea));
        AssertRefused("its PowerCard and its Power contradict each other", game => Set(game.Spirits[0].Hand.Cards[0], "Power", game.Spirits[1].InnatePowers[0]));
        AssertRefused("its Land and its BlightPiece contradict each other", game => game.Pieces.OfType<BlightPiece>().First(blight => blight.OwnerLocation is Land).SetOwnerLocation(game.OutOfGame));
        // The spirit of a second game gets into the file through this one reference.
        AssertRefused("its Spirit belongs to another game", game => game.Island.IslandBoards[0].Lands[3].SetHomeOfSpirit(FullGame.Create().Spirits[0]));
        AssertRefused("its parts contradict each other", game => Set(game, "spirits", new List<Spirit> { game.Spirits[0], game.Spirits[0] }));
        AssertRefused(new SaveFileForger().Object("Quillmarsh.Emberveil.Engine.Model.Game", "_pieces").ArrayOfNulls(5).End(), "The file is damaged: a list of Piece has a gap.");
    }

    [Fact]
    public void RandomDamageIsRefusedOrHarmless()
    {
        byte[] good = SaveFormat.Write(FullGame.Create());
        var random = new GameRandom(1);

        // The seed is fixed, so a failure can be repeated. Even rounds change one byte; odd ones
        // overwrite four, enough for a whole length or id, which is why the place stays 4 short of
        // the end. A damaged file may still load, but any other exception fails the test.
        for (int i = 0; i < 1_500; i++)
        {
            byte[] damaged = [.. good];
            int place = random.Next(good.Length - 4);

            if (i % 2 == 0)
                damaged[place] = (byte)random.Next(256);
            else
                BitConverter.TryWriteBytes(damaged.AsSpan(place), random.Next(int.MinValue, int.MaxValue));

            try
            {
                SaveFormat.Read(damaged);
            }
            catch (UnreadableSaveException)
            {
                // All that a damaged file may lead to.
            }
        }
    }

    [Fact]
    public void WhatIsNoPartOfAGameCannotBeSaved() => Assert.Throws<NotSupportedException>(() => SaveFormat.Write(new GameController(FullGame.Create())));

    /// <summary>A file gets memory by its own size, whatever it says about its content.</summary>
    private static void AssertRefused(byte[] bytes, string message)
    {
        // This counter belongs to the thread and never falls when memory is collected, so neither
        // other tests nor the garbage collector distort the difference.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Equal(message, Assert.Throws<UnreadableSaveException>(() => SaveFormat.Read(bytes)).Message);
        long used = GC.GetAllocatedBytesForCurrentThread() - before;
        // The limit is 10 MB plus 100 bytes for each byte of the file. The long factor keeps the
        // product from overflowing for files above 21 MB.
        Assert.True(used < 10_000_000 + 100L * bytes.Length, $"{message} took {used} bytes of memory for a file of {bytes.Length}.");
    }

    private static void AssertRefused(string detail, Action<Game> spoil)
    {
        // Each case gets its own game, so that one fault can't hide another.
        var game = FullGame.Create();
        spoil(game);
        Assert.Contains(detail, Assert.Throws<UnreadableSaveException>(() => SaveFormat.Read(SaveFormat.Write(game))).Message);
    }

    /// <summary>
    /// Single throws when no field has this title, so a renamed field fails the test instead of
    /// leaving the game unspoiled.
    /// </summary>
    private static void Set(object owner, string field, object value) => SavedClass.Of(owner).Fields.Single(saved => saved.Title == field).Set(owner, value);

    private static byte[] Replace(byte[] bytes, string text, string other)
    {
        // Only the first occurrence is replaced, and the other text must be as long in bytes. A
        // text that isn't found gives -1, and CopyTo then throws.
        int place = bytes.AsSpan().IndexOf(Encoding.UTF8.GetBytes(text));
        byte[] changed = [.. bytes];
        Encoding.UTF8.GetBytes(other).CopyTo(changed, place);
        return changed;
    }
}
