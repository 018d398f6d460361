/*
 * Sends the command line to the command named by its first word, or else draws scenes. The
 * temporary player folder is set up before any command runs and is deleted when the program
 * returns, whichever way it takes.
 */
using Quillmarsh.Emberveil.Gallery;

const int done = 0, failed = 1, wrongUse = 2;

Log.Level = LogLevel.Warning;
using var player = new PlayerFolder();

if (args is ["bench"])
    return Bench.Run();

if (args is ["monkey", .. var monkeyOptions])
    return MonkeyCommand.Run(monkeyOptions);

if (args is ["answers", .. var answerOptions])
    return AnswerCommand.Run(answerOptions);

if (args is ["claims", .. var claimOptions])
    return ClaimCommand.Run(claimOptions);

if (args is ["texts", .. var textScenes])
    return TextCommand.Run(textScenes);

if (args is ["music", .. var musicOptions])
    return MusicCommand.Run(musicOptions);

if (args is ["film", .. var filmOptions])
    return FilmCommand.Run(filmOptions);

// Must come after the commands above, since Parse would take a word such as "monkey" for a folder.
if (GalleryOptions.Parse(args) is not { } options)
{
    Console.Error.WriteLine(GalleryOptions.Usage);
    return wrongUse;
}

if (Painting.Run(options))
    return done;

Console.Error.WriteLine("There is no such scene. Known: " + string.Join(", ", GalleryScene.All.Select(scene => scene.Name)));
return failed;
