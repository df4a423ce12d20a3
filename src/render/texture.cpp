/*
 * Gives pictures their GL textures on demand and takes them back under a memory budget. Asking for
 * a name stamps the texture with the current frame and, if the live context lacks it, starts an
 * upload: pictures made from images are filled at once, those from files are decoded on other
 * threads and filled later on the GL thread by finishUploads(). The textures made from files share
 * one record of who is resident, who still waits for pixels, the frame number and the budget.
 * trim() ends a frame, and the stamps decide who may be evicted.
 */
#include "render/texture.h"

#include <GLES/gl.h>

#include <algorithm>
#include <deque>
#include <fstream>
#include <future>
#include <utility>
#include <vector>

#include "render/device.h"
#include "render/renderer.h"

namespace quenza {
namespace {

// Each holds two copies of its page while it works.
constexpr std::size_t kMostDecoders = 4;

struct PixelSize {
  int width = 0;
  int height = 0;
};

// From the file's first bytes, so that a page costs nothing until it is drawn.
std::optional<PixelSize> readPngSize(const std::string& path) {
  // A PNG starts with an 8-byte signature, then the header chunk's 4-byte length and its name at
  // byte 12, so width and height lie at 16 and 20, each four bytes with the highest first.
  constexpr std::size_t kSizeAt = 16;
  std::array<std::uint8_t, kSizeAt + 8> header{};
  std::ifstream file(path, std::ios::binary);
  if (!file.read(reinterpret_cast<char*>(header.data()), header.size())) return std::nullopt;
  if (std::memcmp(&header[12], "IHDR", 4) != 0) return std::nullopt;

  const auto side = [&](std::size_t at) {
    return header[at] << 24 | header[at + 1] << 16 | header[at + 2] << 8 | header[at + 3];
  };
  const PixelSize size{side(kSizeAt), side(kSizeAt + 4)};
  // A side with its top bit set has become a negative int, so the lower bound turns it away too.
  if (std::min(size.width, size.height) < 1 || std::max(size.width, size.height) > Image::kMaxSide) return std::nullopt;
  return size;
}

int currentGeneration() { return VxResManager::Singleton()->generation(); }

// The textures that are uploaded and can be read again from their files.
struct Residents {
  struct Arrival {
    const Texture* texture;
    std::future<Image> image;
  };

  std::vector<const Texture*> textures;
  std::deque<Arrival> arriving;  // those of them that have a name but no pixels yet
  std::int64_t frame = 0;
  std::size_t budgetBytes = SIZE_MAX;
};

Residents& residents() {
  // Never destroyed: textures in other statics leave it as they die.
  static auto* const all = new Residents;
  return *all;
}

// Artwork is mostly opaque or empty, and neither needs arithmetic.
Image premultiplied(Image image) {
  for (VxColorB& pixel : image.pixels()) {
    if (pixel.a != 255) pixel = pixel.a == 0 ? VxColorB{0, 0, 0, 0} : pixel.premultiplied();
  }
  return image;
}

// Averages each block of two by two. The pixels are premultiplied, so empty ones do not darken their neighbours.
Image quartered(const Image& image) {
  // Rounded up, so that an odd last column or row keeps a pixel: a width of 5 gives 3.
  Image small((image.width() + 1) / 2, (image.height() + 1) / 2);
  for (int y = 0; y < small.height(); ++y) {
    for (int x = 0; x < small.width(); ++x) {
      // Clamped for odd sides: at width 5 the last block starts at column 4 and would reach column
      // 5, so it averages column 4 with itself.
      const int right = std::min(2 * x + 1, image.width() - 1);
      const int lower = std::min(2 * y + 1, image.height() - 1);
      const VxColorB block[] = {image.at(2 * x, 2 * y), image.at(right, 2 * y), image.at(2 * x, lower),
                                image.at(right, lower)};
      for (const auto channel : {&VxColorB::r, &VxColorB::g, &VxColorB::b, &VxColorB::a}) {
        small.at(x, y).*channel = (block[0].*channel + block[1].*channel + block[2].*channel + block[3].*channel) / 4;
      }
    }
  }
  return small;
}

void fill(unsigned name, const Image& image) {
  glBindTexture(GL_TEXTURE_2D, name);
  // GL's default minifying filter expects mipmaps, and without them the texture would count as
  // incomplete.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, image.width(), image.height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
               image.pixels().data());
}

}  // namespace

Texture::FileModes& Texture::fileModes() {
  static FileModes modes;
  return modes;
}

// The sizes are read from the member, as the argument has been moved from by then; this relies on
// image_ being declared before them.
Texture::Texture(Image image) : image_(std::move(image)), width_(image_.width()), height_(image_.height()) {}

Texture::Texture(std::string path, int width, int height) : path_(std::move(path)), width_(width), height_(height) {}

std::shared_ptr<Texture> Texture::lazyPng(const std::string& path) {
  const auto size = readPngSize(path);
  return size ? std::make_shared<Texture>(path, size->width, size->height) : nullptr;
}

std::shared_ptr<Texture> Texture::load(std::string_view file) {
  auto image = Image::load(file);
  return image ? std::make_shared<Texture>(std::move(*image)) : nullptr;
}

Texture::~Texture() { unload(); }

void Texture::unload() const {
  if (name_ == 0) return;
  if (lastDrawnFrame_ == residents().frame) {  // its pixels and quads may still be on their way
    finishUploads();
    if (uploaded()) Renderer::shared().flush();
  }
  // Dropping an arrival whose decoder still runs waits for it, because a future from std::async
  // blocks in its destructor.
  std::erase_if(residents().arriving, [this](const auto& arrival) { return arrival.texture == this; });
  std::erase(residents().textures, this);
  // A name from a lost context is only forgotten: in the new context the same number may belong to
  // another texture.
  if (uploaded()) glDeleteTextures(1, &name_);
  name_ = 0;
  generation_ = 0;
}

void Texture::trim(std::size_t budgetBytes) {
  residents().budgetBytes = budgetBytes;
  makeRoom(0);
  // The frame advances only after the eviction, so whatever was drawn since the last call still
  // carries the current number and is spared.
  ++residents().frame;
}

void Texture::makeRoom(std::size_t bytes) {
  const Residents& all = residents();
  for (const Texture* texture : all.textures) bytes += texture->byteCount();
  while (bytes > all.budgetBytes && !all.textures.empty()) {
    const Texture* oldest = std::ranges::min(all.textures, {}, &Texture::lastDrawnFrame_);
    // If even the oldest was drawn in this frame, all were, and the budget is exceeded rather than
    // a visible page lost. With stamps 5, 7 and 7 in frame 7, only the first can go.
    if (oldest->lastDrawnFrame_ == all.frame) break;
    bytes -= oldest->byteCount();
    oldest->unload();
  }
}

void Texture::prepare() {
  if (image_.empty()) image_ = Image::load(path_).value_or(Image{});
}

// The patch must lie wholly inside the image. The kept copy stays unpremultiplied and is changed
// first, so a texture that is not uploaded now gets the patch with its next upload.
void Texture::paste(const Image& patch, int x, int y) {
  for (int row = 0; row < patch.height(); ++row) {
    std::ranges::copy(patch.pixels().subspan(static_cast<std::size_t>(row) * patch.width(), patch.width()),
                      &image_.at(x, y + row));
  }
  if (!uploaded()) return;
  const Image pixels = premultiplied(patch);
  glBindTexture(GL_TEXTURE_2D, name_);
  glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, pixels.width(), pixels.height(), GL_RGBA, GL_UNSIGNED_BYTE,
                  pixels.pixels().data());
}

unsigned Texture::glName() const {
  lastDrawnFrame_ = residents().frame;
  if (!uploaded()) upload();
  return name_;
}

void Texture::prefetch() const {
  if (uploaded() || residents().arriving.size() < kMostDecoders) glName();
}

std::size_t Texture::byteCount() const {
  // A page of 1024 by 1024 counts as 4 MiB, or 1 MiB when quarter-sized.
  return sizeof(VxColorB) * width_ * height_ / (fileModes().quarterSized ? 4 : 1);
}

bool Texture::uploaded() const { return generation_ == currentGeneration(); }

void Texture::upload() const {
  // After a lost context this takes the texture off the shared lists, which would otherwise hold
  // it twice.
  unload();
  // Set before the early return, so that a texture without a picture counts as uploaded and keeps
  // the name 0 instead of trying again at each draw.
  generation_ = currentGeneration();
  if (path_.empty() && image_.empty()) return;
  glGenTextures(1, &name_);
  if (path_.empty()) return fill(name_, premultiplied(image_));

  // Room is made before this texture joins the list, or its bytes would be counted twice.
  makeRoom(byteCount());
  residents().textures.push_back(this);
  // Retained pixels are already premultiplied and reduced, so they go up without a decoder.
  if (!retained_.empty()) return fill(name_, retained_);

  // A new screen needs dozens of pages at once. They are decoded side by side while its frame is gathered.
  auto decode = [path = path_, prepared = std::exchange(image_, {}), small = fileModes().quarterSized]() mutable {
    // The task works on its own copies and never touches the texture. A file that cannot be
    // decoded yields a single pixel, so the name is filled all the same.
    Image pixels = premultiplied(prepared.empty() ? Image::load(path).value_or(Image(1, 1)) : std::move(prepared));
    if (small) pixels = quartered(pixels);
    return pixels;
  };
  // Waits for the oldest arrivals until at most three are left, which makes this one the fourth.
  finishUploads(kMostDecoders - 1);
  residents().arriving.push_back({this, std::async(std::launch::async, std::move(decode))});
}

void Texture::finishUploads(std::size_t leave) {
  for (auto& arriving = residents().arriving; arriving.size() > leave; arriving.pop_front()) {
    auto& [texture, image] = arriving.front();
    // The context was lost after the request, so the name is void. The arrival is dropped, and the
    // next draw uploads the texture afresh.
    if (!texture->uploaded()) continue;
    Image pixels = image.get();
    fill(texture->name_, pixels);
    if (fileModes().retain == ImageRetainMode::Pixels) texture->retained_ = std::move(pixels);
  }
}

}  // namespace quenza
