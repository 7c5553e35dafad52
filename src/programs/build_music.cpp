// Builds the game's music, a quiet loop: build_music FILE.wav

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <fstream>
#include <numbers>
#include <vector>

namespace {

constexpr int rate = 32000;         // samples a second
constexpr double beat = 60.0 / 72;  // s
constexpr int chordBeats = 8;       // how long a chord lasts
constexpr double loudest = 0.6;     // of what a sample can hold

// Notes by their MIDI numbers; 60 is the middle C.
struct Chord {
    int bass;
    std::array<int, 4> notes;
};
constexpr std::array<Chord, 6> song = {{
    {43, {59, 62, 66, 69}},
    {40, {55, 59, 62, 66}},
    {36, {55, 59, 62, 64}},
    {38, {57, 62, 64, 66}},
    {35, {57, 62, 66, 69}},
    {36, {55, 62, 64, 67}},
}};
// Which note of the chord is plucked on each half beat, two octaves higher; −1 is a rest.
constexpr std::array<int, 16> melody = {0, -1, 2, 1, 3, -1, -1, 2, 1, -1, 3, -1, 2, -1, 0, -1};

constexpr int chordLength = static_cast<int>(chordBeats * beat * rate);
constexpr int length = chordLength * static_cast<int>(song.size());

using Track = std::vector<double>;
struct Stereo {
    Track left = Track(length);
    Track right = Track(length);

    /// What rings beyond the end is heard at the beginning: the loop has no seam.
    void add(int at, double value, double side) {
        const int place = at % length;
        left[place] += value * (1 - side);
        right[place] += value * (1 + side);
    }
};

double pitch(int note) { return 440 * std::pow(2, (note - 69) / 12.0); }
double wave(double turns) { return std::sin(2 * std::numbers::pi * turns); }

/// A soft chord that swells and fades into the next one.
void addPad(Stereo& sound, int start, const Chord& chord) {
    constexpr double swell = 1.8, fade = 2.6;  // s
    const double held = chordBeats * beat;
    for (size_t voice = 0; voice < chord.notes.size(); ++voice) {
        for (const double detune : {-0.0016, 0.0019}) {
            const double hertz = pitch(chord.notes[voice]) * (1 + detune);
            const double side = detune * 260 * (voice % 2 ? 1 : -1);
            for (int i = 0; i < (held + fade) * rate; ++i) {
                const double time = static_cast<double>(i) / rate;
                const double level = std::min({time / swell, 1.0, (held + fade - time) / fade});
                const double turns = hertz * time;
                const double tone = wave(turns) + 0.24 * wave(2 * turns) + 0.08 * wave(3 * turns);
                sound.add(start + i, 0.05 * level * level * tone * (1 + 0.15 * wave(time / 5.3)), side);
            }
        }
    }
}

/// A note that rings out by itself.
void addPluck(Stereo& sound, int start, int note, double loudness, double decay, double side) {
    const double hertz = pitch(note);
    for (int i = 0; i < 6 / decay * rate; ++i) {
        const double time = static_cast<double>(i) / rate;
        const double level = loudness * std::min(time / 0.006, 1.0) * std::exp(-decay * time);
        const double turns = hertz * time;
        sound.add(start + i, level * (wave(turns) + 0.35 * std::exp(-5 * time) * wave(2 * turns)), side);
    }
}

/// The echo of a wide valley. It runs round the loop twice, so that the end echoes in the beginning.
Track echo(const Track& dry, const std::array<int, 4>& delays) {
    Track wet(length);
    for (const int delay : delays) {
        Track line(delay);
        double dull = 0;
        for (int i = 0; i < 2 * length; ++i) {
            double& cell = line[i % delay];
            dull += 0.35 * (cell - dull);
            if (i >= length) wet[i - length] += cell / delays.size();
            cell = dry[i % length] + 0.8 * dull;
        }
    }
    return wet;
}

Stereo play() {
    Stereo sound;
    for (size_t number = 0; number < song.size(); ++number) {
        const Chord& chord = song[number];
        const int start = static_cast<int>(number) * chordLength;
        addPad(sound, start, chord);
        addPluck(sound, start, chord.bass, 0.2, 0.7, 0);
        addPluck(sound, start + static_cast<int>(5 * beat * rate), chord.bass + 7, 0.1, 0.9, 0);
        for (size_t half = 0; half < melody.size(); ++half) {
            if (melody[half] < 0) continue;
            const int at = start + static_cast<int>(static_cast<double>(half) / 2 * beat * rate);
            const double side = half % 4 < 2 ? -0.35 : 0.35;
            addPluck(sound, at, chord.notes[melody[half]] + 12, half % 8 ? 0.05 : 0.075, 2.6, side);
        }
    }
    const Track left = echo(sound.left, {1789, 2137, 2533, 2903});
    const Track right = echo(sound.right, {1861, 2213, 2459, 3011});
    for (int i = 0; i < length; ++i) {
        sound.left[i] += 0.5 * left[i];
        sound.right[i] += 0.5 * right[i];
    }
    return sound;
}

template <class Number>
void write(std::ofstream& file, Number number) {
    file.write(reinterpret_cast<const char*>(&number), sizeof number);
}

bool save(const Stereo& sound, const char* path) {
    double peak = 0;
    for (int i = 0; i < length; ++i)
        peak = std::max({peak, std::abs(sound.left[i]), std::abs(sound.right[i])});
    const double scale = loudest * INT16_MAX / peak;

    std::ofstream file(path, std::ios::binary);
    constexpr uint32_t frame = 4, bytes = length * frame;
    file << "RIFF";
    write<uint32_t>(file, 36 + bytes);
    file << "WAVEfmt ";
    write<uint32_t>(file, 16);
    write<uint16_t>(file, 1);  // plain samples
    write<uint16_t>(file, 2);  // channels
    write<uint32_t>(file, rate);
    write<uint32_t>(file, rate * frame);
    write<uint16_t>(file, frame);
    write<uint16_t>(file, 16);  // bits
    file << "data";
    write<uint32_t>(file, bytes);
    for (int i = 0; i < length; ++i) {
        write(file, static_cast<int16_t>(std::lround(sound.left[i] * scale)));
        write(file, static_cast<int16_t>(std::lround(sound.right[i] * scale)));
    }
    return static_cast<bool>(file.flush());
}

}  // namespace

int main(int argc, char** argv) {
    if (argc != 2 || !save(play(), argv[1])) {
        std::fputs("build_music FILE.wav: nothing was written\n", stderr);
        return 1;
    }
    return 0;
}
