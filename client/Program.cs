using Quillmarsh.Emberveil.View;

return args.Length == 0 ? GameStart.Run() : SpectatorScene.Run(args);
