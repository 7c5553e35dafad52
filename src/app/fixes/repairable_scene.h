#pragma once

class Panel;

/// What a repair needs of the management scene whose career it mends.
class RepairableScene {
public:
    virtual int gameID() const = 0;        ///< the save slot in play
    virtual Panel* transitionPanel() = 0;  ///< covers the scene while another one loads; may be null
    virtual void ReloadThisSameStatus() = 0;
    /// Runs the season change once more, from this step on.
    virtual void RemoteRecoverActualizacionesTemporada(int step) = 0;

protected:
    ~RepairableScene() = default;
};
