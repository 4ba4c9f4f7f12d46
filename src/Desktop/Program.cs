using Morvane.Content;
using Morvane.Engine.Desktop;

var world = new World(new WorldSetup { Seed = Environment.TickCount });
Scenes.Register(world);
world.LoadScene("Main");
new GameWindow(world, "Morvane").Run();
