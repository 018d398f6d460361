using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

Terminal.Join("Emberveil");

return args switch
{
    [] => GameStart.Run(),
    [DebugStart.Argument, ..] => DebugStart.Run(args),
    [PlayedProgram.Argument, ..] => PlayedProgram.Run(args),
    [MusicTesterScene.Argument] => MusicTesterScene.Run(),
    [TestScenes.Argument, ..] => TestScenes.Run(args),
    _ => SpectatorScene.Run(args),
};
