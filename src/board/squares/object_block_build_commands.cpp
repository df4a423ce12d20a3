// The commands that build, remove and redraw a square's structures.
#include "board/object_block.h"

namespace quenza {

using enum enPROPERTY_KIND;

// Like the other commands here, it first offers itself to defer() with its own method pointer and
// all its arguments, and does nothing more if that returns true. Command, method pointer and
// arguments have to agree with the enclosing method, or a deferred call would act on something
// else.
void CObjectBlock::BLOCK_BUILD_LAND(int delay, CStateMachine* sender, int colour, StructMode mode) {
  if (defer(Command::BlockBuildLand, &CObjectBlock::BLOCK_BUILD_LAND, delay, sender, colour, mode)) return;
  manageStruct(Land, colour, true, mode);
}

void CObjectBlock::BLOCK_BUILD_VILLA(int delay, CStateMachine* sender, int colour, StructMode mode) {
  if (defer(Command::BlockBuildVilla, &CObjectBlock::BLOCK_BUILD_VILLA, delay, sender, colour, mode)) return;
  manageStruct(Villa, colour, true, mode);
}

void CObjectBlock::BLOCK_BUILD_BUILDING(int delay, CStateMachine* sender, int colour, StructMode mode) {
  if (defer(Command::BlockBuildBuilding, &CObjectBlock::BLOCK_BUILD_BUILDING, delay, sender, colour, mode)) return;
  manageStruct(Building, colour, true, mode);
}

void CObjectBlock::BLOCK_BUILD_HOTEL(int delay, CStateMachine* sender, int colour, StructMode mode) {
  if (defer(Command::BlockBuildHotel, &CObjectBlock::BLOCK_BUILD_HOTEL, delay, sender, colour, mode)) return;
  manageStruct(Hotel, colour, true, mode);
}

void CObjectBlock::BLOCK_BUILD_LANDMARK(int delay, CStateMachine* sender, int colour, StructMode mode) {
  if (defer(Command::BlockBuildLandmark, &CObjectBlock::BLOCK_BUILD_LANDMARK, delay, sender, colour, mode)) return;
  // The landmark is built with kOwnersColour whatever colour the caller gives; the argument is
  // just passed along to defer(). The other four build commands use the caller's colour.
  manageStruct(Landmark, kOwnersColour, true, mode);
}

void CObjectBlock::buildStruct(int delay, CStateMachine* sender, enPROPERTY_KIND kind, int colour, StructMode mode) {
  // Indexed by the value of the kind, so the order has to match enPROPERTY_KIND: index 1 runs the
  // villa command. at() throws std::out_of_range from 5 up, and a negative value converts to a
  // huge index and throws too. Calling the command, not manageStruct(), keeps the delay and the
  // sender in effect.
  static constexpr std::array kCommands{&CObjectBlock::BLOCK_BUILD_LAND, &CObjectBlock::BLOCK_BUILD_VILLA,
                                        &CObjectBlock::BLOCK_BUILD_BUILDING, &CObjectBlock::BLOCK_BUILD_HOTEL,
                                        &CObjectBlock::BLOCK_BUILD_LANDMARK};
  (this->*kCommands.at(static_cast<size_t>(kind)))(delay, sender, colour, mode);
}

// Removal runs through the same manageStruct() as building, with false as the third argument. The
// mode goes along too, since it selects how the structure leaves.
void CObjectBlock::BLOCK_DESTROY_LAND(int delay, CStateMachine* sender, int colour, StructMode mode) {
  if (defer(Command::BlockDestroyLand, &CObjectBlock::BLOCK_DESTROY_LAND, delay, sender, colour, mode)) return;
  manageStruct(Land, colour, false, mode);
}

void CObjectBlock::BLOCK_DESTROY_VILLA(int delay, CStateMachine* sender, int colour, StructMode mode) {
  if (defer(Command::BlockDestroyVilla, &CObjectBlock::BLOCK_DESTROY_VILLA, delay, sender, colour, mode)) return;
  manageStruct(Villa, colour, false, mode);
}

void CObjectBlock::BLOCK_DESTROY_BUILDING(int delay, CStateMachine* sender, int colour, StructMode mode) {
  if (defer(Command::BlockDestroyBuilding, &CObjectBlock::BLOCK_DESTROY_BUILDING, delay, sender, colour, mode)) return;
  manageStruct(Building, colour, false, mode);
}

void CObjectBlock::BLOCK_DESTROY_HOTEL(int delay, CStateMachine* sender, int colour, StructMode mode) {
  if (defer(Command::BlockDestroyHotel, &CObjectBlock::BLOCK_DESTROY_HOTEL, delay, sender, colour, mode)) return;
  manageStruct(Hotel, colour, false, mode);
}

void CObjectBlock::BLOCK_DESTROY_LANDMARK(int delay, CStateMachine* sender, int colour, StructMode mode) {
  if (defer(Command::BlockDestroyLandmark, &CObjectBlock::BLOCK_DESTROY_LANDMARK, delay, sender, colour, mode)) return;
  // Passes the caller's colour on, unlike BLOCK_BUILD_LANDMARK, which replaces it.
  manageStruct(Landmark, colour, false, mode);
}

void CObjectBlock::destroyStruct(int delay, CStateMachine* sender, enPROPERTY_KIND kind, int colour, StructMode mode) {
  // Has to keep the same order as the table in buildStruct(), since both are indexed by the same
  // kind. A new kind needs an entry in each, or at() throws for it.
  static constexpr std::array kCommands{&CObjectBlock::BLOCK_DESTROY_LAND, &CObjectBlock::BLOCK_DESTROY_VILLA,
                                        &CObjectBlock::BLOCK_DESTROY_BUILDING, &CObjectBlock::BLOCK_DESTROY_HOTEL,
                                        &CObjectBlock::BLOCK_DESTROY_LANDMARK};
  (this->*kCommands.at(static_cast<size_t>(kind)))(delay, sender, colour, mode);
}

// Recolours through changeStructColor() without going through manageStruct(), so it takes neither
// a kind nor a mode.
void CObjectBlock::BLOCK_UPDATE_STRUCT_COLOR(int delay, CStateMachine* sender, int colour) {
  if (defer(Command::BlockUpdateStructColor, &CObjectBlock::BLOCK_UPDATE_STRUCT_COLOR, delay, sender, colour)) return;
  changeStructColor(colour);
}

// Carries no arguments beyond delay and sender, so a deferred refresh works from the square's
// state when it runs, not from when it was asked for.
void CObjectBlock::BLOCK_REFRESH(int delay, CStateMachine* sender) {
  if (defer(Command::BlockRefresh, &CObjectBlock::BLOCK_REFRESH, delay, sender)) return;
  refresh();
}

}  // namespace quenza
