/*
 * Plays clips and one piece of music through SDL_mixer, and keeps its books the same way when
 * there is no device. A sound goes from its name to a cached clip, then to a variant in pitch,
 * then to a free channel, and its number is noted there so that stop() and isPlaying() can find it
 * again. When the device goes, an event callback only raises a flag; step() sees it, closes
 * everything and tries to open another device until one works. What was loaded belongs to the open
 * device and is dropped with it, while the name of the music stays so that it can start again.
 */
#include "engine/audio/Audio.hpp"

#include "engine/Log.hpp"
#include "engine/platform/Assets.hpp"

#include <algorithm>
#include <atomic>
#include <map>
#include <optional>
#include <random>

#include <fcntl.h>
#include <SDL.h>
#include <SDL_mixer.h>
#include <unistd.h>

namespace engine {

static constexpr int rate = 44100;
static constexpr size_t remembered = 200;

struct Audio::Mixer {
  // A clip, as it is and a little lower and higher.
  struct Clip {
    std::string file;
    Mix_Chunk* original = nullptr;
    struct Shifted {
      std::vector<int16_t> samples;
      // Plays straight out of `samples`, so these must neither change nor go while the chunk
      // exists.
      Mix_Chunk* chunk = nullptr;
    };
    std::map<int, Shifted> shifted;  // by thousandths of the pitch
  };

  bool isOpen = false;
  std::atomic<bool> isGone = false;  // the device; the sound system tells it from its own thread
  std::optional<double> nextTry;     // to open another one
  std::map<std::string, Clip, std::less<>> clips;
  std::vector<Sound> channels;     // which sound each one plays, or played last
  std::vector<Sound> silentLoops;  // without a device
  Sound last = 0;
  Vec2 listener;
  float reach = 10, musicVolume = 1;
  bool musicMuted = false;
  Mix_Music* piece = nullptr;
  std::string music;
  std::vector<std::string> played;
  std::minstd_rand random;  // its own, so that sounds change nothing in the game

  bool open();
  void close();
  Clip* find(std::string_view name);
  Mix_Chunk* chunk(Clip& clip, float variation);
  Sound play(std::string_view name, const SoundOptions& options, float nearness, float side);
  int freeChannel();
  void applyMusicVolume();
  void playMusic();
  void freeMusic();
};

Audio& Audio::current() {
  // Never deleted, so its destructor does not run when the program ends.
  static Audio& only = *new Audio;
  return only;
}

Audio::Audio() : mixer_(std::make_unique<Mixer>()) {}

Audio::~Audio() { mixer_->close(); }

// The sound system fills the terminal when it finds no device; our own line says it all.
class SilentTerminal {
public:
  SilentTerminal() {
    // What is still buffered must reach the real terminal before the descriptor is turned away
    // from it.
    std::fflush(stderr);
    int nowhere = ::open("/dev/null", O_WRONLY | O_CLOEXEC);
    ::dup2(nowhere, STDERR_FILENO);
    ::close(nowhere);
  }
  ~SilentTerminal() {
    ::dup2(terminal_, STDERR_FILENO);
    ::close(terminal_);
  }

private:
  // Set before the body of the constructor runs, so it still refers to the real terminal.
  int terminal_ = ::dup(STDERR_FILENO);
};

static bool openDevice() {
  SilentTerminal silent;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
  if (Mix_OpenAudio(rate, AUDIO_S16SYS, 2, 1024) == 0) return true;
  // Takes back the SDL_InitSubSystem above, so that a later try starts afresh.
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  return false;
}

// SDL gives opened devices ids above 0, so a removal with 0 is not about ours, and recording
// devices do not matter here. Only the flag is set, because this may run on another thread; step()
// does the closing.
static int hearEvent(void* isGone, SDL_Event* event) {
  bool isOurs = event->type == SDL_AUDIODEVICEREMOVED && event->adevice.which != 0 && !event->adevice.iscapture;
  if (isOurs) *static_cast<std::atomic<bool>*>(isGone) = true;
  return 0;
}

// Later devices have the same driver: another one would seize the card of a sound server that restarts.
bool Audio::Mixer::open() {
  if (!openDevice()) return false;
  isOpen = true;
  channels.assign(size_t(Mix_AllocateChannels(16)), 0);
  SDL_SetHint(SDL_HINT_AUDIODRIVER, SDL_GetCurrentAudioDriver());
  SDL_AddEventWatch(hearEvent, &isGone);
  return true;
}

// The order matters: the callback goes first, then the music and all channels are stopped before
// their data is freed, and the device is closed last. Freeing a shifted chunk leaves its samples
// alone, since the vector owns them; clearing `clips` frees those.
void Audio::Mixer::close() {
  if (!isOpen) return;
  SDL_DelEventWatch(hearEvent, &isGone);
  freeMusic();
  Mix_HaltChannel(-1);
  for (auto& [name, clip] : clips) {
    for (auto& [pitch, shifted] : clip.shifted) Mix_FreeChunk(shifted.chunk);
    Mix_FreeChunk(clip.original);
  }
  clips.clear();  // the next device may want them in another form
  Mix_CloseAudio();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  isOpen = false;
}

bool Audio::open() {
  if (mixer_->isOpen) return true;
  if (!mixer_->open()) log::warning("No sound: {}", SDL_GetError());
  return mixer_->isOpen;
}

void Audio::step(double now) {
  static constexpr double pause = 3;  // before each try
  auto& nextTry = mixer_->nextTry;
  // Reads and lowers the flag in one step, so a removal reported in between is not lost.
  if (mixer_->isGone.exchange(false)) {
    log::info("Device was changed");
    mixer_->close();
    nextTry = now + pause;
  }
  if (!nextTry || now < *nextTry) return;
  // Set before the try, so that a failed one waits again: a device lost at 10 is followed by tries
  // at 13, 16 and so on. Without a `nextTry` nothing is tried.
  nextTry = now + pause;
  if (!mixer_->open()) return;
  nextTry.reset();
  // The music starts again from its beginning; sounds that were playing do not come back.
  mixer_->playMusic();
}

void Audio::pause(bool on) {
  if (!mixer_->isOpen) return;
  on ? Mix_PauseMusic() : Mix_ResumeMusic();
  on ? Mix_Pause(-1) : Mix_Resume(-1);
}

// --- sounds ---

static std::string fileOf(std::string_view name) {
  std::string path = "sound/" + std::string(name);
  std::string file = findAsset(path + ".wav");
  return file.empty() ? findAsset(path + ".ogg") : file;
}

// Returns null when there is nothing to play. A missing file stays in `clips` with an empty path,
// so the search and the warning happen once until close() empties the cache.
Audio::Mixer::Clip* Audio::Mixer::find(std::string_view name) {
  auto known = clips.find(name);
  if (known == clips.end()) {
    known = clips.emplace(name, Clip{}).first;
    known->second.file = fileOf(name);
    if (known->second.file.empty()) log::warning("There is no sound {}", name);
  }
  Clip& clip = known->second;
  // Loading waits for a device, because SDL_mixer converts the samples to the form of the open
  // one. Without a device the clip is returned with no chunk.
  if (isOpen && !clip.original && !clip.file.empty()) {
    clip.original = Mix_LoadWAV(clip.file.c_str());
    if (!clip.original) {
      log::warning("Sound {} cannot be read: {}", clip.file, SDL_GetError());
      // From now on the clip counts as missing, so it is not loaded and warned about at each play.
      clip.file.clear();
    }
  }
  return clip.file.empty() ? nullptr : &clip;
}

// Samples come in pairs, left and right. A higher pitch plays them faster.
static std::vector<int16_t> resampled(const Mix_Chunk& chunk, float pitch) {
  auto* from = reinterpret_cast<const int16_t*>(chunk.abuf);
  // A pair is four bytes, two samples of 16 bits, as openDevice() asks for. 1000 pairs at a pitch
  // of 1.25 give 800.
  size_t pairs = chunk.alen / 4, count = size_t(float(pairs) / pitch);
  std::vector<int16_t> samples;
  samples.reserve(count * 2);
  for (size_t i = 0; i < count; ++i) {
    float at = float(i) * pitch;
    // Mixes the two nearest pairs: for i = 3 and a pitch of 1.1, `at` is 3.3, so pair 3 counts for
    // 0.7 and pair 4 for 0.3. The limits keep the last step inside the clip.
    size_t left = std::min(size_t(at), pairs - 1), right = std::min(left + 1, pairs - 1);
    float share = at - float(left);
    for (size_t side : {0, 1})
      samples.push_back(int16_t(float(from[left * 2 + side]) * (1 - share) + float(from[right * 2 + side]) * share));
  }
  return samples;
}

Mix_Chunk* Audio::Mixer::chunk(Clip& clip, float variation) {
  int step = int(random() % 5) - 2;  // few pitches, so that each is made only once
  // A variation of 0.1 gives -100, -50, 0, 50 or 100 thousandths, so pitches from 0.9 to 1.1. It
  // has to stay below 1: there, step -2 would make the pitch 0.
  int pitch = int(variation * float(step) * 500);
  if (pitch == 0) return clip.original;
  auto& shifted = clip.shifted[pitch];
  if (!shifted.chunk) {
    shifted.samples = resampled(*clip.original, 1 + float(pitch) / 1000);
    // Mix_QuickLoad_RAW does not copy, which is why `samples` is kept beside the chunk.
    shifted.chunk = Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(shifted.samples.data()),
                                      Uint32(shifted.samples.size() * sizeof(int16_t)));
  }
  return shifted.chunk;
}

int Audio::Mixer::freeChannel() {
  int count = int(channels.size());
  for (int i = 0; i < count; ++i)
    if (!Mix_Playing(i)) return i;
  // All are busy, so their number is doubled: 16 become 32, and channel 16 is the first new one.
  // Those already playing go on.
  channels.resize(size_t(Mix_AllocateChannels(2 * count)));
  return count;
}

Audio::Sound Audio::Mixer::play(std::string_view name, const SoundOptions& options, float nearness, float side) {
  Clip* clip = find(name);
  if (!clip) return 0;
  // Cuts 400 names down to the newest 200, so the list is not shifted at each sound.
  if (played.size() >= 2 * remembered) played.erase(played.begin(), played.begin() + remembered);
  played.emplace_back(name);
  ++last;
  // The caller gets a number even in silence. Only loops are noted, since they last until stop();
  // any other sound counts as over at once.
  if (!isOpen) {
    if (options.loop) silentLoops.push_back(last);
    return last;
  }
  int channel = freeChannel();
  float volume = std::clamp(options.volume * nearness, 0.f, 1.f);
  Mix_Volume(channel, int(volume * MIX_MAX_VOLUME));
  // The nearer side stays full and the other gets quieter: a `side` of 0.5 gives 127 left and 255
  // right.
  Mix_SetPanning(channel, Uint8(255 * std::min(1.f, 1 - side)), Uint8(255 * std::min(1.f, 1 + side)));
  if (Mix_PlayChannel(channel, chunk(*clip, options.variation), options.loop ? -1 : 0) < 0) return 0;
  channels[size_t(channel)] = last;
  return last;
}

Audio::Sound Audio::play(std::string_view name, SoundOptions options) { return mixer_->play(name, options, 1, 0); }

Audio::Sound Audio::playAt(std::string_view name, Vec2 place, SoundOptions options) {
  Vec2 way = place - mixer_->listener;
  float nearness = 1 - way.length() / mixer_->reach;
  // Too far away to be heard, so it is not looked up and does not appear in played() either.
  if (nearness <= 0) return 0;
  return mixer_->play(name, options, nearness, 0.7f * way.x / mixer_->reach);  // never quite on one ear
}

void Audio::stop(Sound sound) {
  std::erase(mixer_->silentLoops, sound);
  auto& channels = mixer_->channels;
  auto channel = std::find(channels.begin(), channels.end(), sound);
  // 0 also marks channels that have played nothing yet, so it must not be taken for a sound. Once
  // a channel plays something newer, the old number is no longer found, and stopping it leaves the
  // newer sound alone.
  if (sound && channel != channels.end()) Mix_HaltChannel(int(channel - channels.begin()));
}

bool Audio::isPlaying(Sound sound) const {
  auto& loops = mixer_->silentLoops;
  if (std::find(loops.begin(), loops.end(), sound) != loops.end()) return true;
  auto& channels = mixer_->channels;
  auto channel = std::find(channels.begin(), channels.end(), sound);
  // A channel keeps its number after the sound has ended, so the mixer is asked as well.
  return sound && channel != channels.end() && Mix_Playing(int(channel - channels.begin()));
}

void Audio::setListener(Vec2 place, float reach) {
  mixer_->listener = place;
  // playAt() divides by it, so it must stay above 0.
  mixer_->reach = std::max(reach, 0.001f);
}
const std::vector<std::string>& Audio::played() const { return mixer_->played; }

// --- music ---

void Audio::Mixer::applyMusicVolume() {
  // Limited only here; musicVolume() returns what was set. Muting leaves that value alone, so it
  // is there again afterwards.
  if (isOpen) Mix_VolumeMusic(musicMuted ? 0 : int(std::clamp(musicVolume, 0.f, 1.f) * MIX_MAX_VOLUME));
}
void Audio::Mixer::freeMusic() {
  if (piece) Mix_FreeMusic(piece);
  piece = nullptr;
}
// `piece` must have been freed before, since it is overwritten here. Both callers see to that,
// step() through close().
void Audio::Mixer::playMusic() {
  if (!isOpen || music.empty()) return;
  piece = Mix_LoadMUS(fileOf(music).c_str());
  applyMusicVolume();
  if (!piece || Mix_PlayMusic(piece, -1) != 0) log::warning("Music {} cannot be played: {}", music, SDL_GetError());
}

void Audio::playMusic(std::string_view name) {
  std::string wanted(name);  // may be what `music` returned
  bool isThere = !fileOf(wanted).empty();
  if (!isThere) log::warning("There is no music {}", wanted);
  mixer_->freeMusic();
  // An unknown name also ends the music that was playing and leaves no name to start again.
  mixer_->music = isThere ? wanted : "";
  mixer_->playMusic();
}
float Audio::musicVolume() const { return mixer_->musicVolume; }
void Audio::setMusicVolume(float volume) {
  mixer_->musicVolume = volume;
  mixer_->applyMusicVolume();
}
void Audio::muteMusic(bool mute) {
  mixer_->musicMuted = mute;
  mixer_->applyMusicVolume();
}
const std::string& Audio::music() const { return mixer_->music; }

}  // namespace engine
