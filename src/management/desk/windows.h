#pragma once

/// Where the back button leads from a numbered window of the management scene, unless its screen knows
/// better. Window 0 is the home screen. Throws if there is no such window.
int windowBehind(int window);
