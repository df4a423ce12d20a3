/*
 * Loads a board's sprite files in two stages that follow each other through the same list. The
 * worker reads the files in order and raises read_, and Process, on the frame thread, moves done_
 * up to it and enters each file in the preload cache. The list is complete before the worker
 * starts, and so needs no lock.
 */
#include "shell/boot/in_game_load_data.h"

#include "base/files.h"
#include "base/format.h"
#include "engine/key_value_store.h"
#include "render/vx_sprite.h"
#include "state/global.h"
#include "state/option.h"
#include "state/sprite_files.h"
#include "widgets/pre_load_manager.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr std::array kBoardFiles{
    kNoticeFile,
    kPurchaseFile,
    kSalaryFile,
    kTollFile,
    "spr/GameStructLand.vxspr",
    kLandmarkFile,
    kOlympicFile,
    "spr/GameSquareMark.vxspr",
    "spr/GameEffectDebuff.vxspr",
    kMonopolyFile,
    kTourFile,
    kSaleTagFile,
    kHeldCardFile,
    kNotesFile,
    kArrivalMarkFile,
    kChanceCardFile,
    kAfflictionFile,
    kSquareSelectionFile,
    kTurnMarkFile,
    kMoneyLabelFile,
    kTimerBarFile,
    kAlarmFile,
    kDiceButtonsFile,
    kDiceGaugeFile,
    kDiceNumberFile,
    kHudFile,
    kBonusGameFile,
    kBonusDigitsFile,
    kMoneyAmountFile,
    kResultFile,
    kEndingFile,
    kEmoticonFile,
};

void evictLastBoard() {
  KeyValueStore& store = KeyValueStore::shared();
  const int lastMap = store.getInt(store_key::kLastPlayMapKind, -1);
  store.setInt(store_key::kLastPlayMapKind, global().getRoomInfo()->mapKind);
  store.flush();
  if (lastMap == global().getRoomInfo()->mapKind) return;

  cPreLoadManager* cache = cPreLoadManager::sharedClass();
  const std::string folder = formatText("/m%d/", lastMap);
  // Only entries read from the last board's folder go; files common to all boards stay. The
  // closing slash in the folder keeps "/m1/" from matching "/m10/".
  for (const char* name : kBoardFiles) {
    const auto loaded = cache->GetPreLoadData(name);
    if (loaded && loaded->file.find(folder) != std::string::npos) cache->RemovePreLoad(name);
  }
}

}  // namespace

void cInGameLoadData::StartLoad() {
  evictLastBoard();
  PreLoadFileAllPush();
  worker_.CreateThread([this] { readFiles(); });
}

void cInGameLoadData::PreLoadFileAllPush() {
  // Keeps the order of kBoardFiles, because Process uses one index for both lists.
  for (const char* name : kBoardFiles) paths_.push_back(CCVxSpriteACT::GetFileNameByMap(name));
}

void cInGameLoadData::readFiles() {
  // read_ rises only after a file is read, so Process never takes one that is still in work. The
  // stop flag is looked at between files.
  for (; read_ < getMaxCount() && !stopped_; ++read_) VxSprite::Sprite(paths_[read_]);
}

void cInGameLoadData::Process() {
  for (; done_ < read_; ++done_) {
    // A missing file is passed over but still counted, or the load would never end.
    if (VxFileUtils::IsFileExist(paths_[done_])) cPreLoadManager::sharedClass()->AddPreLoad(kBoardFiles[done_]);
  }
}

void cInGameLoadData::EndLoad() {
  // Set before the join, which then waits for the file in hand at most and not for the whole list.
  stopped_ = true;
  worker_.join();
}

}  // namespace quenza
