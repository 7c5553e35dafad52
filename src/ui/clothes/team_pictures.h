#pragma once

/// Gives the pictures of the new team their painters: kits and riders that change colour while one looks, and
/// what stands behind them. Harmless to call again.
void defineTeamPictures();
