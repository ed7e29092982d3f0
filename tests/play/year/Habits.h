#pragma once

class Gamer;

// What the player does in the hall, each from there and back again.

// What a player does every few minutes.
void collectAround(Gamer& gamer); // what heroes dropped and the stations made
void followMarks(Gamer& gamer);   // whatever shines: new levels, missions, the day's gifts, the season's
void playBoard(Gamer& gamer);     // claims who is back, and sends out who is free
void buildUp(Gamer& gamer);       // the fortress, the stations and the board
void recruit(Gamer& gamer);
void buyAnything(Gamer& gamer); // of the builders' goods, by chance

// What a player does once a sitting, or in every other one.
void shakeHeroes(Gamer& gamer); // for the gold in their pockets
void raiseHeroes(Gamer& gamer);
void dismissSpareHeroes(Gamer& gamer); // for their embers
void dismissEverybody(Gamer& gamer);
void askForHarderQuests(Gamer& gamer);
void brew(Gamer& gamer);
void tradeUp(Gamer& gamer);
void visitGuilds(Gamer& gamer);
void visitFair(Gamer& gamer);
void welcomeVisitor(Gamer& gamer);
void exchange(Gamer& gamer);
void fight(Gamer& gamer);
void playMemory(Gamer& gamer);
void bringHonor(Gamer& gamer);
void spendPocketMoney(Gamer& gamer); // on what lasts, then on gems
void buyBargains(Gamer& gamer);      // what the diary says is worth most
void useBoosters(Gamer& gamer);
void openOutfitBoxes(Gamer& gamer); // for shards
void dressUp(Gamer& gamer);
