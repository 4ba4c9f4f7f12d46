namespace Morvane.Content;

/// <summary>What hangs on walls and lies on tables: the cells of the atlas of pictures.</summary>
public enum Motif { Lady, Uncle, Twins, Sea, Map, Dial, Wave, House, Beast, Penguin, Letter, Clock, Panel, Danger, Chart, Moon }

/// <summary>What spoils walls and floors: the cells of the atlas of marks, which darken what lies under them.</summary>
public enum Stain { Shade, Box, Ring, Drips, Crack, Soot, Puddle, Steps, Claws, Mould, Hung, Leak }

/// <summary>A side of a room as the map shows it: the top is +z, the right is +x.</summary>
public enum Side { Top, Right, Bottom, Left }
